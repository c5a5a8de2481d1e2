import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideTranslateService } from '@ngx-translate/core';
import { NavigationService } from '@hb/base-ui/navigation';
import { DashboardFrameComponent } from '../dashboard-frame/dashboard-frame.component';
import { SortableListService } from '../sortable-list.service';
import { CardListComponent } from './card-list.component';

@Component({
  selector: 'hb-test-cards',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CardListComponent],
  template: `
    <hb-card-list
      #list
      namespace="order"
      [uids]="uids()"
      [firstUid]="firstUid()"
      [hasPage]="hasPage"
      (onSelect)="selected.push($event)"
    >
      <ng-template let-uid let-isSelected="isSelected">
        <button type="button" [attr.aria-current]="isSelected" (click)="list.select(uid)">
          {{ uid }}
        </button>
      </ng-template>
    </hb-card-list>
  `,
})
class CardsComponent {
  readonly uids = input.required<readonly string[]>();
  readonly firstUid = input('');
  readonly pending = signal('');
  readonly selected: string[] = [];
  protected readonly hasPage = (uid: string) => uid !== this.pending();
}

describe('CardListComponent', () => {
  const isTablet = signal(false);

  async function open(isWide: boolean, uids: readonly string[], pending = '', firstUid = '') {
    isTablet.set(isWide);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: DashboardFrameComponent,
          useValue: { isTablet, detailNavigation: () => undefined },
        },
        {
          provide: SortableListService,
          useValue: {
            getKnownOrder: () => Promise.resolve(null),
            checkForNewItemOrderAndReturnLatest: () => Promise.resolve(null),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(CardsComponent);
    const { componentInstance: owner, componentRef } = fixture;
    owner.pending.set(pending);
    componentRef.setInput('firstUid', firstUid);
    const show = async (...next: readonly string[]) => {
      componentRef.setInput('uids', next);
      await fixture.whenStable();
    };
    await show(...uids);
    const page: HTMLElement = fixture.nativeElement;
    // The cards come with their order.
    await vi.waitFor(() => expect(page.querySelector('.hb-card-list__card')).not.toBeNull());
    await fixture.whenStable();
    const findCard = (uid: string) =>
      vi.waitFor(() => {
        const cards = [...page.querySelectorAll('button')];
        const card = cards.find(({ textContent }) => textContent.trim() === uid);
        expect(card).toBeDefined();
        return card!;
      });
    return { findCard, fixture, owner, page, show };
  }

  it('keeps an entry selected beside a page, but none that has no page', async () => {
    const { findCard, fixture, owner, show } = await open(true, ['new', 'a', 'b'], 'new');
    expect(owner.selected).toEqual(['a']);
    (await findCard('new')).click();
    expect((await findCard('a')).ariaCurrent).toBe('true');

    await show('c', 'a', 'b');
    (await findCard('b')).click();
    await show('c', 'a');
    await show();
    await show('new');
    expect(owner.selected).toEqual(['a', 'b', 'a']);
    owner.pending.set('');
    await fixture.whenStable();
    expect(owner.selected).toEqual(['a', 'b', 'a', 'new']);
  });

  it('goes on beside a deleted entry', async () => {
    const { findCard, owner, show } = await open(true, ['a', 'b', 'c', 'd']);
    (await findCard('c')).click();
    await show('a', 'b', 'd');
    await show('a', 'b');
    expect(owner.selected).toEqual(['a', 'c', 'd', 'b']);
  });

  it('opens a new entry, unless the user has gone on meanwhile', async () => {
    const { findCard, fixture, owner, show } = await open(true, ['a', 'b'], 'new');
    const list = fixture.debugElement.query(By.directive(CardListComponent));
    const cards = list.componentInstance as CardListComponent;
    cards.showNew();
    await show('a', 'b', 'new');
    await show('a', 'b', 'c');
    cards.showNew();
    (await findCard('b')).click();
    await show('a', 'b', 'c', 'd');
    expect(owner.selected).toEqual(['a', 'c', 'b']);
  });

  it('goes on with the next entry when the page of the selected one has to close', async () => {
    const { fixture, owner } = await open(true, ['a', 'b', 'new', 'c'], 'new', 'b');
    const list = fixture.debugElement.query(By.directive(CardListComponent));
    const cards = list.componentInstance as CardListComponent;
    for (const uid of ['a', 'b', 'c', 'a']) cards.leave(uid);
    expect(owner.selected).toEqual(['b', 'c', 'b']);
  });

  it('keeps the selected entry in view when its place changes', async () => {
    const { findCard, page, show } = await open(true, ['a', 'b', 'c', 'd'], '', 'a');
    page.style.cssText = 'display: block; height: 300px; width: 98px; overflow: auto';
    for (const uids of ['bcda', 'abcd']) {
      await show(...uids);
      const { top, bottom } = page.getBoundingClientRect();
      await vi.waitFor(async () => {
        const card = (await findCard('a')).getBoundingClientRect();
        expect(card.top).toBeGreaterThanOrEqual(top);
        expect(card.bottom).toBeLessThanOrEqual(bottom);
      });
    }
  });

  it('begins with the wanted entry', async () => {
    const { owner } = await open(true, ['a', 'b'], '', 'b');
    expect(owner.selected).toEqual(['b']);
  });

  it('selects nothing by itself on a phone, and opens the page again beside the list', async () => {
    const { findCard, fixture, owner } = await open(false, ['a', 'b']);
    expect(owner.selected).toEqual([]);
    (await findCard('b')).click();
    expect((await findCard('b')).ariaCurrent).toBe('false');
    isTablet.set(true);
    await fixture.whenStable();
    expect(owner.selected).toEqual(['b', 'b']);
  });

  it('ends the sorting with the back button', async () => {
    const { fixture } = await open(true, ['a', 'b']);
    const list = fixture.debugElement.query(By.directive(CardListComponent));
    const { isDragNDropAllowed } = list.componentInstance as CardListComponent;
    isDragNDropAllowed.set(true);
    TestBed.inject(NavigationService).goBack();
    expect(isDragNDropAllowed()).toBe(false);
  });

  it('has a place for each entry once the first ones are there', async () => {
    const uids = Array.from({ length: 100 }, (_, index) => `card ${index}`);
    const { findCard, page } = await open(false, uids);
    await findCard('card 0');
    await vi.waitFor(() =>
      expect(page.querySelectorAll('.hb-card-list__card')).toHaveLength(uids.length),
    );
  });

  it.each([
    [358, 2],
    [98, 1],
  ])('%i pixels wide, it has %i cards in a row', async (width, count) => {
    const { page } = await open(false, ['a', 'b', 'c']);
    page.style.width = `${width}px`;
    const cards = [...page.querySelectorAll<HTMLElement>('.hb-card-list__card')];
    expect(cards.filter(({ offsetTop }) => offsetTop === cards[0].offsetTop)).toHaveLength(count);
  });
});
