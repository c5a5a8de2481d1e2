/*
 * Shows the state of the gateway's search and, if the waiter does not approve devices by itself, a
 * list to pick one from. Candidates and the running state are signals of the waiter service, so
 * the page follows the search without asking for anything. A tap only marks a candidate; the
 * button hands the marked one to the service. The animation plays during the search, and a spinner
 * takes over when it has ended without candidates.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import {
  ListViewComponent,
  ListViewContentItemComponent,
  RadiobuttonComponent,
} from '@hb/controls';
import {
  PendingSpinnerComponent,
  StepButtonComponent,
  StepPageComponent,
} from '@hb/core/navigation';
import { type ThingCandidate, ThingWizardService } from '@hb/pairing/data';
import { getThingCategoryLook, thingDefinitionUIDToThingTypeUID } from '@hb/things/data';
import { StepAnimationComponent } from './step-animation.component';
import { WaiterStepBase } from './waiter-step-base';

/** Shows while the gateway searches. Devices that it does not take by itself are listed to pick one. */
@Component({
  selector: 'hb-thing-binding-waiter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    PendingSpinnerComponent,
    RadiobuttonComponent,
    StepAnimationComponent,
    StepButtonComponent,
    StepPageComponent,
    SvgIconComponent,
    TranslateIfKeyPipe,
  ],
  styles: `
    hb-pending-spinner {
      margin-inline: auto;
    }
  `,
  template: `
    <hb-step-page
      [heading]="step()?.title ?? ''"
      [description]="isSearching() ? (step()?.description ?? '') : ''"
      [progress]="progress()"
      [isBusy]="isBusy()"
    >
      <hb-step-animation picture [step]="step()" [isPlaying]="isSearching() && isPlaying()" />
      @if (isChoice()) {
        <hbc-list-view breakLine>
          @for (candidate of candidates(); track candidate.uid) {
            @let name = getName(candidate) | translateIfKey;
            <hbc-list-view-content-item
              customHeight="64px"
              [itemText]="name"
              [additionalText]="candidate.properties?.DEVICE_LABEL_ID ?? ''"
              (onClick)="selectedCandidate.set(candidate)"
            >
              @if (candidate.category) {
                <hbb-svg-icon class="front-content" [id]="getIconId(candidate)" [size]="32" />
              }
              <hbc-radiobutton
                [aria-label]="candidate.properties?.DEVICE_LABEL_ID ?? name"
                [checked]="candidate.uid === selectedCandidate()?.uid"
              />
            </hbc-list-view-content-item>
          }
        </hbc-list-view>
      }
      @if (candidates().length === 0) {
        <!-- The search has ended, and its outcome is not known yet. -->
        <hb-pending-spinner [isShown]="!isSearching()" />
      }
      @if (isChoice()) {
        <hb-step-button
          label="THING_BINDING_STEP.CONFIRM_CANDIDATE"
          [isDisabled]="!selectedCandidate()"
          (pressed)="confirm()"
        />
      }
    </hb-step-page>
  `,
})
export class ThingBindingWaiterComponent extends WaiterStepBase {
  private readonly wizardService = inject(ThingWizardService);

  /**
   * Only an explicit false makes a choice. With no waiter, or one that leaves `autoApprove` out,
   * neither the list nor the button shows.
   */
  protected readonly isChoice = computed(() => this.waiter()?.autoApprove === false);
  protected readonly candidates = this.waiterService.thingCandidates;
  /**
   * Besides the animation, this controls the description, which disappears when the search ends.
   */
  protected readonly isSearching = this.waiterService.isRunning;
  /**
   * Null until a tap, which keeps the button disabled. The template compares the uid and not the
   * object, so the mark stays when the service replaces a candidate with a new object of the same
   * uid.
   */
  protected readonly selectedCandidate = signal<ThingCandidate | null>(null);

  /** What is printed on the device, or the name of its type for one that does not tell. */
  protected getName({ properties, thingDefinitionUID }: ThingCandidate): string {
    // A candidate names its definition, while the repository is asked by thing type, so the uid
    // has to be converted first.
    const typeUID = thingDefinitionUIDToThingTypeUID(thingDefinitionUID);
    // An empty `MODEL_ID` falls back to the type's name as well, which `??` would not do. If the
    // repository does not have the type, the name is empty. The template translates the result if
    // it is a key.
    return properties?.MODEL_ID || (this.wizardService.getRepositoryThingType(typeUID)?.name ?? '');
  }

  protected getIconId({ category }: ThingCandidate): string {
    return getThingCategoryLook(category).defaultIcon;
  }

  /**
   * The page turns busy before the candidate goes to the service, so it already shows that while
   * the confirmation runs. This method does not end the busy state. The null check satisfies the
   * type, as the button cannot be pressed without a selection.
   */
  protected confirm(): void {
    const candidate = this.selectedCandidate();
    this.isBusy.set(true);
    if (candidate) this.waiterService.confirmCandidateSelection(candidate);
  }
}
