/*
 * Shows one section with a button and, on a click, sends the command to the thing through
 * ThingActions and waits for the outcome. The pending signal spans that wait and goes to the
 * section together with the disabled state that the base class derives from the thing. Success and
 * failure both end in a toast that gets the translated title of the action.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Logger, LogLevel, translateIfKey } from '@hb/base-ui/util';
import { ErrorToastService, SuccessToastService } from '@hb/core/toasts';
import {
  type ConfigurationCommand,
  type ConfigurationCommandType,
  ThingActions,
} from '@hb/things/data';
import { ConfigurationSectionComponent } from './configuration-section.component';
import { ThingConfigurationBaseComponent } from './thing-configuration-base.component';

/** Lets users start something that a device does once, such as finding its end positions. */
@Component({
  selector: 'hb-thing-configuration-command',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ConfigurationSectionComponent],
  template: `
    <hb-configuration-section
      [thing]="thing()"
      [type]="configurationCommandType()"
      [isDisabled]="thingCommandsDisabled()"
      [isPending]="pending()"
      (buttonClick)="buttonClick()"
    />
  `,
})
export class ThingConfigurationCommandComponent extends ThingConfigurationBaseComponent {
  private readonly errorToastService = inject(ErrorToastService);
  private readonly successToastService = inject(SuccessToastService);
  private readonly thingActions = inject(ThingActions);
  private readonly translateService = inject(TranslateService);

  /**
   * The actions get just its uid; the whole object goes into the log when the call fails.
   */
  readonly configurationCommand = input.required<ConfigurationCommand>();
  readonly configurationCommandType = input.required<ConfigurationCommandType>();

  protected readonly pending = signal(false);

  protected async buttonClick(): Promise<void> {
    // The command and its title are read before the wait, so the toast names what was clicked even
    // if the inputs change meanwhile.
    const command = this.configurationCommand();
    const { actionTitle } = this.configurationCommandType();
    const values = { commandName: translateIfKey(this.translateService, actionTitle) };
    this.pending.set(true);
    try {
      await this.thingActions.performConfigurationCommand(command.uid);
      this.successToastService.showTexts(
        'THING_CONFIGURATION.COMMAND.SUCCESS_TOAST.TITLE',
        'THING_CONFIGURATION.COMMAND.SUCCESS_TOAST.TEXT',
        undefined,
        values,
      );
    } catch (error) {
      const text = 'Could not execute the command of a thing:';
      Logger.log(LogLevel.ERROR, 'ThingConfigurationCommandComponent', text, command, error);
      this.errorToastService.showFailure(error, {
        refusal: [
          'THING_CONFIGURATION.COMMAND.ERROR_TOAST.TITLE',
          'THING_CONFIGURATION.COMMAND.ERROR_TOAST.TEXT',
        ],
        silence: 'THING_CONFIGURATION.COMMAND.NO_ANSWER',
        values,
      });
    }
    // Reached after success and failure alike, because the catch block does not rethrow. Without
    // it the section would stay pending after the first click.
    this.pending.set(false);
  }
}
