/*
 * Lists things under their rooms, with the voice name in quotes and the thing's label beside it.
 * The parent supplies the groups and the selected uid and learns of a choice through an output;
 * the list keeps no selection of its own. For each row the voice name service is asked whether the
 * name is a duplicate, and if so a warning button appears that explains the clash and also selects
 * the thing.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LazyContentDirective, LazyListDirective, SvgIconComponent } from '@hb/base-ui/components';
import {
  AlertService,
  ListViewAccordionGroupComponent,
  ListViewComponent,
  ListViewContentItemComponent,
} from '@hb/controls';
import { type NamedThing, VoiceNameService } from '@hb/menu/data';

/** The things of one room that voice assistants can control. */
export interface VoiceGroup {
  /**
   * Identifies the group when the list is rendered again, so it must be unique among the groups.
   */
  readonly placeUID: string;
  readonly label: string;
  /** The class that gives the colour of the room. */
  readonly color: string;
  /**
   * Rows are tracked by the uid of the thing, which must not occur twice within one group.
   */
  readonly things: readonly NamedThing[];
}

/** What voice assistants can control, by room. */
@Component({
  selector: 'hb-voice-control-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    LazyContentDirective,
    LazyListDirective,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    <hbc-list-view hbbLazyList isCard>
      @for (group of groups(); track group.placeUID) {
        <hbc-list-view-accordion-group
          customStyle="room"
          [caption]="group.label"
          [circleStyle]="group.color"
        >
          @for (thing of group.things; track thing.uid) {
            <div class="hb-voice-control-list__row">
              <hbc-list-view-content-item
                *hbbLazyContent
                [itemText]="quote(thing.voiceName)"
                [additionalText]="thing.label"
                [selected]="thing.uid === selectedThingUid()"
                (onClick)="onThingSelect.emit(thing.uid)"
              >
                <hbb-svg-icon class="front-content" [id]="thing.iconId" [size]="32" />
                @if (voiceNameService.nameIsDuplicate(thing.uid, thing.voiceName)) {
                  <button
                    type="button"
                    class="hb-voice-control-list__warning"
                    [attr.aria-label]="'VOICE_CONTROL.DUPLICATION_MODAL.DUPLICATION' | translate"
                    (click)="openDuplicationWarning(thing)"
                  >
                    <hbb-svg-icon id="additional-information" [size]="32" />
                  </button>
                }
              </hbc-list-view-content-item>
            </div>
          }
        </hbc-list-view-accordion-group>
      }
    </hbc-list-view>
  `,
  styles: `
    .hb-voice-control-list__row {
      height: 60px;
    }

    hbb-svg-icon {
      color: var(--icon-color-normal);
    }

    .hb-voice-control-list__warning hbb-svg-icon {
      color: var(--icon-color-warning);
    }

    .hb-voice-control-list__warning {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
    }
  `,
})
export class VoiceControlListComponent {
  private readonly alertService = inject(AlertService);
  /**
   * Protected rather than private, because the template asks it about duplicates.
   */
  protected readonly voiceNameService = inject(VoiceNameService);

  /**
   * Required: Angular throws if it is read before the parent has bound it.
   */
  readonly groups = input.required<readonly VoiceGroup[]>();
  /**
   * Null matches no uid, so no row is marked.
   */
  readonly selectedThingUid = input<string | null>(null);
  /**
   * Emits the uid of the thing, both from a click on its row and from the duplicate warning.
   */
  readonly onThingSelect = output<string>();

  protected quote(name: string): string {
    // Lampe becomes "Lampe", which sets the spoken name apart from the label next to it.
    return `"${name}"`;
  }

  /** The name can be changed where the thing opens. */
  protected openDuplicationWarning({ uid }: NamedThing): void {
    // The answer is not awaited. The selection below goes out at once, so the parent can open the
    // thing while the warning is still up.
    void this.alertService.ask({
      type: 'warning',
      title: 'VOICE_CONTROL.DUPLICATION_MODAL.DUPLICATION',
      message: 'VOICE_CONTROL.DUPLICATION_MODAL.DUPLICATION_HINT',
      confirm: 'VOICE_CONTROL.DUPLICATION_MODAL.CLOSE',
    });
    this.onThingSelect.emit(uid);
  }
}
