/*
 * Shows the options as a list in a dialog page, marks the selected one and, on a tap, sends the
 * new value and goes back after a short delay. The mark lives in selectedId, which is set at once
 * on a choice, so users see it before the page closes. The timer doubles as a lock: once it runs,
 * further taps do nothing.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { translateIfKey, TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ListViewComponent, ListViewItemComponent } from '@hb/controls';
import { ENVIRONMENT } from '@hb/core/settings';
import { ErrorToastService } from '@hb/core/toasts';
import { ThingActions, ThingService, ThingViewConfigService } from '@hb/things/data';
import { DialogPage } from './dialog-page';

export interface ParameterOption {
  /**
   * Compared by identity with currentId, so both must have the same form; the component that opens
   * this page converts both with toId.
   */
  readonly id: unknown;
  /** A translation key. */
  readonly displayValue: string;
}

/** The list of values that a setting can have. */
@Component({
  selector: 'hb-thing-configuration-enumeration-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ListViewComponent, ListViewItemComponent, TranslateIfKeyPipe],
  template: `
    <hbc-list-view>
      @for (option of options(); track option.id) {
        <hbc-list-view-item
          [centered]="true"
          [itemText]="option.displayValue | translateIfKey"
          [selected]="option.id === selectedId()"
          (onClick)="optionSelected(option)"
        />
      }
    </hbc-list-view>
  `,
  styles: `
    hbc-list-view {
      max-width: 632px;
      margin: 0 auto;
      padding: 16px;
    }
  `,
})
export class ThingConfigurationParameterEnumerationListComponent extends DialogPage {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);
  private readonly feedbackTime = inject(ENVIRONMENT).globals.userActionVisualFeedbackTimeMs;

  readonly thingUID = input.required<string>();
  readonly navigationTitle = input.required<string>();
  readonly configurationParameterUID = input.required<string>();
  readonly options = input<readonly ParameterOption[]>([]);
  readonly currentId = input<unknown>();

  override readonly title = computed(() =>
    translateIfKey(this.translateService, this.navigationTitle()),
  );
  /**
   * Can be written, but starts over when currentId changes: with currentId 'A', a tap on 'B' marks
   * 'B' at once, and a later currentId of 'C' replaces that.
   */
  protected readonly selectedId = linkedSignal(() => this.currentId());
  /** Runs from the user's choice until the page closes. */
  private timer = 0;

  constructor() {
    super();
    // If the page is closed in another way before the time is up, the timer must not navigate back
    // once more.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected optionSelected({ id }: ParameterOption): void {
    // Timer ids are above zero, so zero means that no choice has been accepted yet.
    if (this.timer) return;
    // A tap on the value that is already marked sends nothing and just closes the page.
    if (id !== this.selectedId()) {
      const thing = this.thingService.getThing(this.thingUID());
      // Tested at the tap, for the thing may have gone or been locked while the page was open.
      // Returning here leaves the timer at zero and the mark as it was, so users can try again.
      if (!thing || !this.viewConfigService.areThingCommandsAllowed(thing)) {
        this.errorToastService.show('THING_CONFIGURATION.NOT_CHANGED');
        return;
      }
      this.selectedId.set(id);
      this.thingActions.changeThingConfigurationParameter(this.configurationParameterUID(), id);
    }
    this.timer = window.setTimeout(() => this.navigateBack(), this.feedbackTime);
  }
}
