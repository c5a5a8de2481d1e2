/*
 * Checks that choosing one radio button unchecks the other of its group, whether the choice comes
 * from a click, an arrow key or the screen, and that buttons of other groups keep their state. It
 * also compares which changes are emitted, and in what order.
 */
import { Component, Directive, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { VIEW } from '@hb/base-ui/navigation';
import { userEvent } from 'vitest/browser';
import { RadiobuttonComponent } from './radiobutton.component';

/**
 * Provides a separate VIEW object, so the button inside forms its own group although it has the
 * same group name as the first two.
 */
@Directive({ selector: '[hbTestView]', providers: [{ provide: VIEW, useFactory: () => ({}) }] })
class TestViewDirective {}

/**
 * The first two buttons share a group. The third differs by name and the fourth by view, so both
 * must stay checked throughout.
 */
@Component({
  imports: [RadiobuttonComponent, TestViewDirective],
  template: `
    <hbc-radiobutton [checked]="isFirst()" (checkedChange)="changed('first', $event)" />
    <hbc-radiobutton [checked]="true" (checkedChange)="changed('second', $event)" />
    <hbc-radiobutton groupName="other" [checked]="true" />
    <div hbTestView><hbc-radiobutton [checked]="true" /></div>
  `,
})
class RadioScreen {
  readonly isFirst = signal(false);
  readonly changed = vi.fn();
}

describe('RadiobuttonComponent', () => {
  let fixture: ComponentFixture<RadioScreen>;
  let screen: RadioScreen;
  let buttons: HTMLInputElement[];

  beforeEach(async () => {
    fixture = TestBed.createComponent(RadioScreen);
    screen = fixture.componentInstance;
    await fixture.whenStable();
    buttons = [...fixture.nativeElement.querySelectorAll('input')];
  });

  it.each([
    {
      chosenBy: 'the user',
      choose: () => buttons[0].click(),
      changes: [
        ['first', true],
        ['second', false],
      ],
    },
    {
      chosenBy: 'an arrow key, which leads into no other group',
      // The arrow key wraps from the second button back to the first. If the groups were joined,
      // it would land on the third.
      choose: async () => {
        buttons[1].focus();
        await userEvent.keyboard('{ArrowRight}');
      },
      changes: [
        ['first', true],
        ['second', false],
      ],
    },
    {
      chosenBy: 'the screen',
      // The screen already knows what it has set, so the first button emits nothing and just the
      // second reports its loss.
      choose: () => screen.isFirst.set(true),
      changes: [['second', false]],
    },
  ])('gives way to a button of its group chosen by $chosenBy', async ({ choose, changes }) => {
    await choose();
    await fixture.whenStable();
    expect(buttons.map((button) => button.checked)).toEqual([true, false, true, true]);
    await vi.waitFor(() => expect(screen.changed.mock.calls).toEqual(changes));
  });
});
