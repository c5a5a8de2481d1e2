/*
 * Builds a wizard page out of a step's data: input components picked by type, followed by the
 * step's buttons. The inputs report their validity by index, and the buttons stay disabled until
 * all reports are positive. A pressed button hands its action to the base class, which sends it to
 * the bus, or to one of the inputs through a shared subject. In the second case the page stays
 * busy until something calls `refreshUI`, for instance a report that leaves all inputs valid.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  linkedSignal,
  reflectComponentType,
  signal,
  type Type,
  viewChild,
} from '@angular/core';
import { Subject } from 'rxjs';
import { type Bindings, ComponentOutletDirective } from '@hb/base-ui/navigation';
import {
  PendingSpinnerComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { type ThingWizardAction, ThingWizardService, type WizardStepInput } from '@hb/pairing/data';
import { thingWizardInputComponents } from '../inputs/thing-wizard-input-components';
import { StepAnimationComponent } from './step-animation.component';
import { ThingWizardStepComponent } from './thing-wizard-step.component';

/** A page that the wizard's document describes. Its buttons work once all its inputs are valid. */
@Component({
  selector: 'hb-thing-wizard-generic-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ComponentOutletDirective,
    PendingSpinnerComponent,
    StepAnimationComponent,
    StepButtonComponent,
    StepPageComponent,
  ],
  template: `
    <hb-step-page
      [heading]="step()?.title ?? ''"
      [description]="step()?.description ?? ''"
      [progress]="progress()"
      [isBusy]="isWaiting()"
      [isWarning]="step()?.parameters?.warning ?? false"
    >
      <hb-step-animation picture [step]="step()" [isPlaying]="isPlaying()" />
      @if (inputs().length > 0) {
        <div [inert]="isWaiting()">
          @for (input of inputs(); track $index) {
            <ng-container
              [hbbComponentOutlet]="input.component"
              [hbbComponentOutletInputs]="input.params"
              [hbbComponentOutletOutputs]="inputOutputs"
            />
          }
        </div>
      }
      @if (isBusy() && buttons().length === 0) {
        <hb-pending-spinner [isShown]="true" />
      }
      @for (button of buttons(); track $index) {
        <hb-step-button
          [label]="button.text"
          [isDisabled]="isBusy() || !isValid()"
          [isSecondary]="button.parameters?.unimportant ?? false"
          (pressed)="onProceederClicked(button.action)"
        />
      }
    </hb-step-page>
  `,
  styles: `
    div {
      display: contents;
    }

    hb-pending-spinner {
      margin-inline: auto;
    }
  `,
})
export class ThingWizardGenericStepComponent extends ThingWizardStepComponent {
  private readonly wizardService = inject(ThingWizardService);
  /**
   * Exists only once the view has been created; reading it earlier throws.
   */
  private readonly page = viewChild.required(StepPageComponent);

  /** Emits the `inputId` of the input whose own action a pressed button stands for. */
  private readonly inputValueActionSubject = new Subject<string>();

  /**
   * Types without a component are dropped before the index is given, so the indexes stay dense.
   * With three inputs whose second type is unknown, the others get 0 and 1, matching the two
   * entries in `validities`.
   */
  protected readonly inputs = computed(() =>
    (this.step()?.inputs ?? [])
      .map((input) => ({ input, component: thingWizardInputComponents[input.type] }))
      .filter(({ component }) => component)
      .map(({ input, component }, inputIndex) => ({
        component,
        params: this.createInputParams(input, component, inputIndex),
      })),
  );
  protected readonly inputOutputs = {
    onValidChanges: (report: unknown) => this.takeReport(report as ValidityReport),
  };
  /**
   * Starts anew with false for each input whenever `inputs` is computed again, so reports on an
   * earlier step cannot enable the buttons of the next.
   */
  private readonly validities = linkedSignal(() => this.inputs().map(() => false));
  /**
   * With no inputs the list is empty and `every` answers true, so such a page has its buttons
   * enabled at once.
   */
  protected readonly isValid = computed(() => this.validities().every(Boolean));

  /**
   * Tells a lock of the whole page from a plain press. A press alone sets `isBusy` and disables
   * the buttons, while the inputs become inert only with this flag or while the service is asking.
   */
  private readonly isLocked = signal(false);
  /** Whether something is under way. When a press has led nowhere, the next entry unlocks the buttons. */
  protected readonly isWaiting = computed(
    () => this.isBusy() && (this.isLocked() || this.wizardService.isAsking()),
  );

  /**
   * Both flags are cleared together; a leftover `isLocked` would make the inputs inert at the very
   * next press.
   */
  override refreshUI(): void {
    super.refreshUI();
    this.isLocked.set(false);
  }

  override lock(): void {
    super.lock();
    this.isLocked.set(true);
  }

  override onNoticeClosed(): void {
    super.onNoticeClosed();
    this.page().focusField();
  }

  /**
   * An `inputValueAction` never reaches the bus from here. Without an `inputId` it is ignored and
   * the page stays unlocked.
   */
  protected override onProceederClicked(action: ThingWizardAction | undefined): void {
    if (action?.type !== 'inputValueAction') return super.onProceederClicked(action);
    if (!action.params?.inputId) return;
    // Set before the emission, because a subject calls its subscribers synchronously: an input
    // that reports valid at once unlocks the page, and the reverse order would lock it again
    // afterwards.
    this.isBusy.set(true);
    this.inputValueActionSubject.next(action.params.inputId);
  }

  /** The document sets only declared inputs of the component, never its other properties. */
  private createInputParams(
    { inputId, params }: WizardStepInput,
    component: Type<unknown>,
    inputIndex: number,
  ): Bindings {
    // These are the public names, so an aliased input is matched by its alias.
    const declared = reflectComponentType(component)?.inputs.map((input) => input.templateName);
    const given = Object.entries(params ?? {}).filter(([name]) => declared?.includes(name));
    const { inputValueActionSubject } = this;
    return { inputIndex, inputId, inputValueActionSubject, ...Object.fromEntries(given) };
  }

  private takeReport({ inputIndex, isValid }: ValidityReport): void {
    // `with` returns a copy, which the signal needs to notice the change. It throws for an index
    // outside the list.
    this.validities.update((validities) => validities.with(inputIndex, isValid));
    // For example, `[true, false]` and a valid report for index 1 give `[true, true]`, and the
    // page unlocks.
    if (this.isValid()) this.refreshUI();
  }
}

interface ValidityReport {
  readonly inputIndex: number;
  readonly isValid: boolean;
}
