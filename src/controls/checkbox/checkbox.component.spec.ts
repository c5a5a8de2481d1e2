/*
 * Clicks a real box inside a list row and checks that the screen's signal and the DOM agree. The
 * row's handler flips `checked`, which is bound back to the box, while the box's own `onClick`
 * goes to the `ticked` mock, which does nothing until a test gives it an implementation.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { ListViewContentItemComponent } from '../list-view/content-item/list-view-content-item.component';
import { CheckboxComponent } from './checkbox.component';

@Component({
  imports: [CheckboxComponent, ListViewContentItemComponent],
  template: `
    <hbc-list-view-content-item (onClick)="checked.set(!checked())">
      <hbc-checkbox [checked]="checked()" (onClick)="ticked($event)" />
    </hbc-list-view-content-item>
  `,
})
class SelectionScreen {
  readonly checked = signal(false);
  readonly ticked = vi.fn<(box: CheckboxComponent) => void>();
}

describe('CheckboxComponent', () => {
  let fixture: ComponentFixture<SelectionScreen>;
  let screen: SelectionScreen;
  let box: HTMLInputElement;

  beforeEach(async () => {
    fixture = TestBed.createComponent(SelectionScreen);
    screen = fixture.componentInstance;
    await fixture.whenStable();
    box = fixture.nativeElement.querySelector('input');
  });

  it('changes once with the row around it', async () => {
    // If one click reached the row's handler twice, the signal would flip back to where it was.
    for (const expected of [true, false]) {
      box.click();
      await fixture.whenStable();
      expect([screen.checked(), box.checked]).toEqual([expected, expected]);
    }
  });

  it('shows the state that a listener set back', async () => {
    // The model goes from false to true and back within one click, so its binding sees no change.
    // The box is unticked because `clicked()` writes the model back to it, which is why nothing is
    // awaited before the check.
    screen.ticked.mockImplementation((control) => control.checked.set(false));
    box.click();
    expect(screen.ticked).toHaveBeenCalledOnce();
    expect(box.checked).toBe(false);
  });
});
