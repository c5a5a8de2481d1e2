/*
 * Holds the pages of the walkthrough as plain data, in the order in which the wizard shows them. A
 * page with a visit makes the wizard wait until the user has been to another tab.
 */
import { TabPage } from '@hb/core/store';

/** One page of the walkthrough. Texts are translation keys. */
export interface WalkthroughStep {
  /**
   * Subtitle of the wizard during this step, and also the end of the notice's title on the visited
   * tab.
   */
  readonly navSubTitle: string;
  readonly illustration: string;
  readonly headingText: string;
  readonly paragraphText: string;
  /** The tab that the user is sent to, and what a notice says there. */
  readonly visit?: { readonly tab: TabPage; readonly text: string };
}

/**
 * The wizard finds a step by its position, and the step for a tab by visit.tab, where the first
 * match wins. A tab should therefore appear in one step, and a tab other than the menu needs one,
 * or the wizard has no text for its notice.
 */
export const walkthroughSteps: readonly WalkthroughStep[] = [
  {
    navSubTitle: 'WALKTHROUGH.START.LABEL',
    illustration: 'walkthrough-intro',
    headingText: 'WALKTHROUGH.START.HEADING',
    paragraphText: 'WALKTHROUGH.START.PARAGRAPH',
  },
  {
    navSubTitle: 'WALKTHROUGH.TABBAR.LABEL',
    illustration: 'walkthrough-navbar',
    headingText: 'WALKTHROUGH.TABBAR.HEADING',
    paragraphText: 'WALKTHROUGH.TABBAR.PARAGRAPH',
  },
  {
    navSubTitle: 'WALKTHROUGH.DEVICES.LABEL',
    illustration: 'walkthrough-devices',
    headingText: 'WALKTHROUGH.DEVICES.HEADING',
    paragraphText: 'WALKTHROUGH.DEVICES.PARAGRAPH',
    visit: { tab: TabPage.Thing, text: 'WALKTHROUGH.TOAST.THING.TEXT' },
  },
  {
    navSubTitle: 'WALKTHROUGH.ROOMS.LABEL',
    illustration: 'walkthrough-rooms',
    headingText: 'WALKTHROUGH.ROOMS.HEADING',
    paragraphText: 'WALKTHROUGH.ROOMS.PARAGRAPH',
    visit: { tab: TabPage.Place, text: 'WALKTHROUGH.TOAST.PLACE.TEXT' },
  },
  {
    navSubTitle: 'WALKTHROUGH.SCENARIOS.LABEL',
    illustration: 'walkthrough-scenarios',
    headingText: 'WALKTHROUGH.SCENARIOS.HEADING',
    paragraphText: 'WALKTHROUGH.SCENARIOS.PARAGRAPH',
    visit: { tab: TabPage.Scenario, text: 'WALKTHROUGH.TOAST.SCENARIO.TEXT' },
  },
  {
    navSubTitle: 'WALKTHROUGH.MENU.LABEL',
    illustration: 'walkthrough-menu',
    headingText: 'WALKTHROUGH.MENU.HEADING',
    paragraphText: 'WALKTHROUGH.MENU.PARAGRAPH',
  },
];
