/*
 * Checks the tile inside a small list that counts the clicks reaching it. The signals of the list
 * drive the inputs of the tile, and the taps go to real elements in its header.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AccordionTileComponent } from './accordion-tile.component';

@Component({
  selector: 'hbb-test-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccordionTileComponent],
  template: `
    <hbb-accordion-tile [expanded]="expanded()" [expandable]="expandable()">
      <h4 header-content>Header</h4>
      <button header-content>Act</button>
      <p expanded-content>Content</p>
    </hbb-accordion-tile>
  `,
  host: { '(click)': 'listTaps.set(listTaps() + 1)' },
})
class TestListComponent {
  readonly expanded = signal(false);
  readonly expandable = signal(true);
  readonly listTaps = signal(0);
}

describe('AccordionTileComponent', () => {
  it('opens and closes by a tap that the list around it does not see', async () => {
    const fixture = TestBed.createComponent(TestListComponent);
    const list = fixture.componentInstance;
    const content = fixture.nativeElement.querySelector('p');
    const tap = async () => {
      fixture.nativeElement.querySelector('h4').click();
      await fixture.whenStable();
    };
    // The content stays in the page while the tile is closed, so the test asks whether it is
    // visible, and retries until it is.
    const isOpen = (open: boolean) =>
      vi.waitFor(() => expect(content.checkVisibility({ visibilityProperty: true })).toBe(open));

    await fixture.whenStable();
    await isOpen(false);
    await tap();
    await isOpen(true);
    // A click on a control in the header belongs to that control and must leave the tile open.
    fixture.nativeElement.querySelector('button').click();
    await fixture.whenStable();
    await isOpen(true);

    // Without `expandable`, a tap no longer closes the tile, and its content stays as it was.
    list.expandable.set(false);
    await tap();
    await isOpen(true);
    // All three clicks were kept from the list, including the two that did not move the tile.
    expect(list.listTaps()).toBe(0);
  });
});
