/*
 * Lets the user pick the device that a message leads to and reports the choice as a link through
 * onThingSelected. For most devices one tap is enough: the link is reported and the page goes
 * back. A device with an image item needs a second page, PickPageComponent, and this page then
 * takes itself off the stack. The things arrive as a signal within an input, hence the double call
 * in things()().
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type Signal,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BaseView } from '@hb/base-ui/navigation';
import { isEqual } from '@hb/base-ui/util';
import { StepPageComponent } from '@hb/core/navigation';
import { TabPage } from '@hb/core/store';
import type { MessageLink } from '@hb/scenarios/data';
import { ItemCategory, type Thing, thingHasItem, ThingViewConfigService } from '@hb/things/data';
import { ThingsByRoomComponent } from '../wizard/things-by-room.component';
import { PickPageComponent } from './pick-page.component';

const TARGETS = 'SCENARIO_SUB_TEMPLATE_MESSAGE_THING_SELECT_SPECIFIC.TARGET';

/** The devices to which a message can lead. */
@Component({
  selector: 'hb-scenario-sub-template-message-thing-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [StepPageComponent, ThingsByRoomComponent, TranslatePipe],
  template: `
    <hb-step-page>
      @if (thingUIDs().length === 0) {
        <p>{{ 'SCENARIO_SUB_TEMPLATE_MESSAGE_THING_SELECT.NO_AVAILABLE_THINGS' | translate }}</p>
      }
      <hb-things-by-room
        [isSingle]="true"
        [selectedUIDs]="selectedUIDs()"
        [thingUIDs]="thingUIDs()"
        (onSelect)="selectThing($event)"
      />
    </hb-step-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class ScenarioSubTemplateMessageThingSelectComponent extends BaseView {
  override readonly backIgnoresModals = signal(true);

  private readonly translateService = inject(TranslateService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  /** The devices that the scenario uses. A signal, because they follow the home. */
  readonly things = input.required<Signal<readonly Thing[]>>();
  /** The device to which the message leads now. */
  readonly link = input<MessageLink | null>(null);
  /**
   * A function instead of an output, because the page is opened with an object of inputs and has
   * no parent template to bind an event.
   */
  readonly onThingSelected = input.required<(link: MessageLink) => void>();

  /**
   * A change to the things that leaves their UIDs alone should not reach the list, hence the
   * comparison by content.
   */
  protected readonly thingUIDs = computed(() => this.things()().map(({ uid }) => uid), {
    equal: isEqual,
  });
  /**
   * createLink() puts the UID of the thing into subPage, so it can be read back here.
   */
  protected readonly selectedUIDs = computed(() => [this.link()?.subPage ?? '']);

  /** For a camera, a further page asks whether the message leads to it or to its pictures. */
  protected selectThing(uid: string): void {
    const thing = this.things()().find((one) => one.uid === uid)!;
    const details = this.createLink(uid, 'DETAIL_VIEW');
    if (!thingHasItem(thing, [ItemCategory.IMAGE])) {
      this.onThingSelected()(details);
      return this.navigateBack();
    }
    const gallery = { ...this.createLink(uid, 'IMAGE_GALLERY'), specificTarget: 'IMAGE_GALLERY' };
    const iconId = this.viewConfigService.getIconIdOfThing(thing);
    const options = [
      { value: details, text: details.specificTargetLabel, iconId },
      { value: gallery, text: gallery.specificTargetLabel, iconId: 'gallery' },
    ];
    // PickPageComponent calls this before it leaves. This page must be off the stack by then, or
    // going back would end here and not at the message.
    const onPicked = (link: unknown) => {
      this.onThingSelected()(link as MessageLink);
      // The further page leads back by itself, now straight to the message.
      this.navigationController?.deleteComponent(this);
    };
    const inputs = { options: signal(options), onPicked };
    void this.navigationController?.pushComponent(PickPageComponent, inputs, true);
  }

  private createLink(subPage: string, target: string): MessageLink {
    // The text is translated at the time of the choice and becomes part of the link, so a later
    // change of language does not alter it.
    const specificTargetLabel = this.translateService.instant(`${TARGETS}.${target}`);
    return { tabPageName: TabPage.Thing, subPage, specificTargetLabel };
  }
}
