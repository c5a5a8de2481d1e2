/*
 * Shows a fixed series of help slides about voice control, with a button in the top bar that leads
 * back. The slides are a constant of the module, which the component passes on to the slides
 * component; title, subtitle and navigation fit into the base class.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { translate } from '@ngx-translate/core';
import type { TopBarItem } from '@hb/base-ui/navigation';
import {
  type HelpSlide,
  HelpSlidesComponent,
  StatusNavigationComponent,
} from '@hb/core/navigation';

/**
 * Titles and texts are translation keys, and illustrations are named by id. The number of texts
 * may differ: the last slide has four, the others two.
 */
const slides: readonly HelpSlide[] = [
  {
    illustration: 'voice-control-setup',
    title: 'VOICE_CONTROL.INTRO.VOICE_CONTROL_CONFIGURATION',
    texts: [
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_CONFIGURATION_TEXT1',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_CONFIGURATION_TEXT2',
    ],
  },
  {
    illustration: 'voice-control-naming',
    title: 'VOICE_CONTROL.INTRO.VOICE_CONTROL_NAMING',
    texts: [
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_NAMING_TEXT1',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_NAMING_TEXT2',
    ],
  },
  {
    illustration: 'voice-control-duplication',
    title: 'VOICE_CONTROL.INTRO.VOICE_CONTROL_DUPLICATION',
    texts: [
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_DUPLICATION_TEXT1',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_DUPLICATION_TEXT2',
    ],
  },
  {
    illustration: 'voice-control-command',
    title: 'VOICE_CONTROL.INTRO.VOICE_CONTROL_EXAMPLES',
    texts: [
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_EXAMPLES_TEXT1',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_EXAMPLES_TEXT2',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_EXAMPLES_TEXT3',
      'VOICE_CONTROL.INTRO.VOICE_CONTROL_EXAMPLES_TEXT4',
    ],
  },
];

/** Explains how voice assistants learn the names of things. */
@Component({
  selector: 'hb-voice-control-help',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HelpSlidesComponent],
  template: `<hb-help-slides [slides]="slides" />`,
})
export class VoiceControlHelpComponent extends StatusNavigationComponent {
  override readonly title = translate('VOICE_CONTROL.INTRO.NAVIGATION_TITLE');
  override readonly defaultSubTitle = translate('VOICE_CONTROL.INTRO.NAVIGATION_SUBTITLE');
  /**
   * The label is looked up inside the computed, so the item is built anew if a signal read by that
   * lookup changes. The handler is an arrow function to keep this bound to the component.
   */
  override readonly topBarItemsRight = computed<readonly TopBarItem[]>(() => [
    { title: this.text('VOICE_CONTROL.INTRO.CLOSE'), handler: () => this.navigateBack() },
  ]);

  /**
   * Templates reach members of the class, not constants of the module, hence this field.
   */
  protected readonly slides = slides;
}
