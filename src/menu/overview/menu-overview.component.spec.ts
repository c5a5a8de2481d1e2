/*
 * Renders the menu with two registered pages and reads its rows as plain text, to check the user's
 * name beside the profile and the settings that taps reveal. A shared helper builds the menu; the
 * tests then dispatch user data or tap, and read the rows again.
 */
import { TestBed } from '@angular/core/testing';
import { BaseView } from '@hb/base-ui/navigation';
import { MenuRegistryService } from '@hb/core/registry';
import { StoreService } from '@hb/core/store';
import { provideFakeHome } from '@hb/testing';
import { MenuOverviewComponent } from './menu-overview.component';

describe('MenuOverviewComponent', () => {
  async function create() {
    TestBed.configureTestingModule({ providers: [provideFakeHome()] });
    for (const name of ['ProfileDataComponent', 'SettingsComponent']) {
      TestBed.inject(MenuRegistryService).registerComponent(name, BaseView as never);
    }
    const fixture = TestBed.createComponent(MenuOverviewComponent);
    await fixture.whenStable();
    const menu: HTMLElement = fixture.nativeElement.querySelector('hb-column');
    // Waits for the rendering first, as a dispatch or a tap shows in the rows only after that.
    const rows = async () => {
      await fixture.whenStable();
      return [...menu.querySelectorAll('hbc-list-view-content-item')].map((row) =>
        row.textContent.trim(),
      );
    };
    return { menu, rows };
  }

  it('names the user once the name is known, and the next user after that', async () => {
    const { rows } = await create();
    const logIn = (information: object) =>
      TestBed.inject(StoreService).dispatch({
        type: 'GET_USER_INFO_FINISHED',
        payload: { uuid: 'u1', information },
      });
    expect(await rows()).toEqual(['MENU.PROFILE_DATA']);
    logIn({ firstname: 'Anna', lastname: 'Berger' });
    expect(await rows()).toEqual(['MENU.PROFILE_DATAAnna Berger']);
    // Without a first name, no space may stand before 'Kuhn'.
    logIn({ lastname: 'Kuhn' });
    expect(await rows()).toEqual(['MENU.PROFILE_DATAKuhn']);
  });

  it('shows and hides the settings with every third tap on the free space', async () => {
    const { menu, rows } = await create();
    const shown: boolean[] = [];
    for (let tap = 1; tap <= 6; tap++) {
      // The click lands on the column itself and on no row, which makes it a tap on the free
      // space.
      menu.click();
      shown.push((await rows()).includes('MENU.SETTINGS'));
    }
    // The third tap shows the settings, the fourth and fifth change nothing, and the sixth hides
    // them.
    expect(shown).toEqual([false, false, true, true, true, false]);
  });
});
