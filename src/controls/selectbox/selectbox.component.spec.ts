/*
 * Puts a select box with two rows on a small screen and follows one choice through it. The
 * position is bound both ways, so the preset row must show in the field, and the tapped one in the
 * field and in the screen's signal.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ListViewContentItemComponent } from '../list-view/content-item/list-view-content-item.component';
import { ListViewComponent } from '../list-view/list-view/list-view.component';
import { SelectboxComponent } from './selectbox.component';

@Component({
  imports: [ListViewComponent, ListViewContentItemComponent, SelectboxComponent],
  template: `
    <hbc-selectbox [(selectedItem)]="selected">
      <hbc-list-view>
        @for (room of ['Bad', 'Flur']; track room) {
          <hbc-list-view-content-item [itemText]="room" />
        }
      </hbc-list-view>
    </hbc-selectbox>
  `,
})
class RoomScreen {
  /**
   * Positions count from 0, so this is Flur.
   */
  readonly selected = signal<number | null>(1);
}

it('shows the text of the chosen row', async () => {
  const fixture = TestBed.createComponent(RoomScreen);
  const page: HTMLElement = fixture.nativeElement;
  const field = page.querySelector('input')!;
  await fixture.whenStable();
  expect(field.value).toBe('Flur');
  field.click();
  await fixture.whenStable();
  // Collected while the list is open, since closing takes the rows off the page. The references
  // still let their pressed state be read afterwards.
  const rows = [...page.querySelectorAll<HTMLElement>('[role=button]')];
  rows[0].click();
  await fixture.whenStable();
  expect(field.value).toBe('Bad');
  expect(fixture.componentInstance.selected()).toBe(0);
  expect(rows.map((row) => row.ariaPressed)).toEqual(['true', 'false']);
  expect(page.querySelector('[role=button]')).toBeNull();
});
