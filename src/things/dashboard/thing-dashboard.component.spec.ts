import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { OrientationService } from '@hb/base-ui/components';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { PushNavigationService, type PushNavigationTarget } from '@hb/core/navigation';
import { StoreService, TabPage } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { addThing, createFakeThing } from '@hb/things/data';
import { ThingDashboardComponent } from './thing-dashboard.component';

describe('ThingDashboardComponent', () => {
  const pushMessages$ = new Subject<PushNavigationTarget>();

  async function open(isTablet: boolean, uids = ['a', 'b', 'c']) {
    TestBed.configureTestingModule({
      providers: [
        provideFakeHome(),
        {
          provide: PushNavigationService,
          useValue: { getPushNavigation: () => pushMessages$ },
        },
      ],
    });
    vi.spyOn(TestBed.inject(OrientationService), 'isTabletMode').mockReturnValue(isTablet);
    const store = TestBed.inject(StoreService);
    const add = (uid: string) =>
      store.dispatch(addThing(createFakeThing([], { uid, label: `Lamp ${uid}` })));
    uids.forEach(add);

    const fixture = TestBed.createComponent(NavigationComponent);
    const page: HTMLElement = fixture.nativeElement;
    page.style.height = '600px';
    await fixture.componentInstance.pushComponent(ThingDashboardComponent);
    await vi.waitFor(() =>
      expect(page.querySelectorAll('hb-thing-coin-card')).toHaveLength(uids.length),
    );
    return {
      add,
      page,
      select: (uid: string) =>
        [...page.querySelectorAll<HTMLElement>('.hb-thing-coin-card__label')]
          .find(({ textContent }) => textContent.trim() === `Lamp ${uid}`)!
          .click(),
      /** The names of the things whose pages are open. */
      opened: () =>
        [...page.querySelectorAll<HTMLInputElement>('input[name="device name"]')].map(
          (field) => field.value,
        ),
    };
  }

  it('opens one page for a double tap on a phone', async () => {
    const { opened, select } = await open(false);
    select('a');
    select('b');
    await vi.waitFor(() => expect(opened()).toEqual(['Lamp a']));
  });

  it('shows the thing that was selected last beside the list', async () => {
    const { opened, select } = await open(true);
    await vi.waitFor(() => expect(opened()).toEqual(['Lamp c']));
    select('a');
    select('b');
    await vi.waitFor(() => expect(opened()).toEqual(['Lamp b']));
    await new Promise((resolve) => setTimeout(resolve, 1000));
    expect(opened()).toEqual(['Lamp b']);
  });

  it.each([true, false])('has in view why there are no things (tablet: %s)', async (isTablet) => {
    const { page } = await open(isTablet, []);
    const { top } = page.querySelector('hb-dashboard-state')!.getBoundingClientRect();
    expect(top - page.getBoundingClientRect().top).toBeLessThan(300);
  });

  it('follows each push message, also to a thing that is not there yet', async () => {
    const { add, opened } = await open(false);
    const tell = (subPage: string) => pushMessages$.next({ tabPageName: TabPage.Thing, subPage });
    tell('d');
    expect(opened()).toEqual([]);
    add('d');
    await vi.waitFor(() => expect(opened()).toEqual(['Lamp d']));
    await new Promise((resolve) => setTimeout(resolve, 600));
    tell('a');
    await vi.waitFor(() => expect(opened()).toEqual(['Lamp d', 'Lamp a']));
  });
});
