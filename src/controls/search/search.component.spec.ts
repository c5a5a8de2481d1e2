/*
 * Types into the field and taps the button while both outputs write to one list, so their order is
 * checked too.
 */
import { outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InputHarness } from '../input/input.harness';
import { SearchComponent } from './search.component';

it('searches for the text only when the magnifier is tapped', async () => {
  const events: string[] = [];
  const fixture = TestBed.createComponent(SearchComponent, {
    bindings: [
      outputBinding('textChange', (text) => events.push(`text ${text}`)),
      outputBinding('onSearch', (text) => events.push(`search ${text}`)),
    ],
  });
  await fixture.whenStable();
  new InputHarness(fixture.nativeElement).enter('Leipzig');
  fixture.nativeElement.querySelector('button').click();
  // A search started by typing alone would show up here as a further entry.
  expect(events).toEqual(['text Leipzig', 'search Leipzig']);
});
