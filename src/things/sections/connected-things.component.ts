import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaceService } from '@hb/places/data';
import { ThingService, ThingViewConfigService } from '@hb/things/data';
import { type SectionEntry, SectionListComponent } from './section-list.component';

/** The things that reach the gateway through a bridge. */
@Component({
  selector: 'hb-connected-things',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SectionListComponent, TranslatePipe],
  host: { '[hidden]': 'things().length === 0' },
  template: `
    <hb-section-list [heading]="'CONNECTED-THING-LIST.HEADING' | translate" [entries]="things()" />
  `,
})
export class ConnectedThingsComponent {
  private readonly placeService = inject(PlaceService);
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUIDs = input.required<readonly string[]>();

  protected readonly things = computed(() =>
    this.thingUIDs().flatMap((uid): SectionEntry | [] => {
      const thing = this.thingService.thing(uid)();
      if (!thing) return [];
      const { label: room } = this.placeService.findPlaceForThing(uid);
      return {
        uid,
        label: this.viewConfigService.getDefaultLabelOfThing(thing),
        details: `${this.viewConfigService.getLabelOfThing(thing)} (${room})`,
        iconId: this.viewConfigService.getIconIdOfThing(thing),
      };
    }),
  );
}
