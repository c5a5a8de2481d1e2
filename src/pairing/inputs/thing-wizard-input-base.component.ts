import { Directive, inject, input, output } from '@angular/core';
import type { Observable } from 'rxjs';
import { ThingWizardActionService } from '@hb/pairing/data';

/** Tells the page whether a field is valid. Its buttons work once all fields are. */
export interface InputReport {
  readonly isValid: boolean;
  readonly inputIndex: number | null;
}

/** Something that a page of the wizard asks for. What users enter becomes a variable of the wizard. */
@Directive()
export abstract class ThingWizardInputBaseComponent {
  protected readonly actionService = inject(ThingWizardActionService);

  readonly inputIndex = input<number | null>(null);
  /** The name of the variable. */
  readonly inputId = input<string | null>(null);
  /** The `inputId` of the field whose own action a button of the page stands for. */
  readonly inputValueActionSubject = input<Observable<string> | null>(null);
  readonly onValidChanges = output<InputReport>();

  protected validChange(isValid: boolean): void {
    this.onValidChanges.emit({ isValid, inputIndex: this.inputIndex() });
  }

  protected saveInput(value: unknown, key = this.inputId()): void {
    if (!key) return;
    this.actionService.sendThingWizardAction({ type: 'saveVariable', params: { key, value } });
  }
}
