/*
 * Turns a list of uids into rows with an icon, the kind of the thing, its name and its room. One
 * computed list feeds the whole template: its length hides the host when it is zero and makes the
 * card expandable above three, so both follow the things found and not the uids passed in.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { PlaceService } from '@hb/places/data';
import { ThingService, ThingViewConfigService } from '@hb/things/data';
import { DetailSectionComponent } from './detail-section.component';

/** The things that reach the gateway through a bridge. */
@Component({
  selector: 'hb-connected-things',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DetailSectionComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  host: { '[hidden]': 'things().length === 0' },
  template: `
    <hb-detail-section
      [heading]="'CONNECTED-THING-LIST.HEADING' | translate"
      [isExpandable]="things().length > 3"
    >
      <hbc-list-view>
        @for (thing of things(); track thing.uid) {
          <hbc-list-view-content-item
            [itemText]="thing.kind"
            [additionalText]="thing.details"
            [showSeparator]="!$last"
          >
            <hbb-svg-icon class="front-content" [id]="thing.iconId" [size]="32" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    </hb-detail-section>
  `,
})
export class ConnectedThingsComponent {
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUIDs = input.required<readonly string[]>();

  protected readonly things = computed(() =>
    this.thingUIDs().flatMap((uid) => {
      const thing = this.thingService.thing(uid)();
      // An empty array makes flatMap leave the uid out. Of four uids with one unknown, three rows
      // remain, and the card is not expandable.
      if (!thing) return [];
      const { label: room } = this.placeService.findPlaceForThing(uid);
      const name = this.viewConfigService.getLabelOfThing(thing);
      // The second line holds the thing's own name, with the room in brackets if there is one:
      // 'Lamp' in 'Kitchen' gives 'Lamp (Kitchen)', and without a room just 'Lamp'.
      return {
        uid,
        kind: this.viewConfigService.getDefaultLabelOfThing(thing),
        details: room ? `${name} (${room})` : name,
        iconId: this.viewConfigService.getIconIdOfThing(thing),
      };
    }),
  );
}
