import {
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  type Signal,
  signal,
  type WritableSignal,
} from '@angular/core';
import { isEqual } from '@hb/base-ui/util';
import { ChosenValue, LabelEditor } from '@hb/controls';
import { StoreService } from '@hb/core/store';
import type { GeoPosition } from '@hb/platform';
import { DEFAULT_RADIUS, type Geofence, GeofenceActions, selectGeofences } from '@hb/users/data';

const RADIUS_DELAY = 250;
const LABEL_DELAY = 1000;

/**
 * A geofence while a user changes it: a stored one, to which each change is sent at once, or a new one.
 * What the gateway refuses gives way to what it has stored. Create it where `inject()` works.
 */
export class GeofenceEditor {
  private readonly geofenceActions = inject(GeofenceActions);
  private readonly store = inject(StoreService);

  private readonly map = this.store.signal((state) => selectGeofences(state).map);
  private readonly refused = this.store.signal((state) => selectGeofences(state).refusedChange);
  readonly isStored = computed(() => this.map().has(this.uid()));
  /** One that somebody else deletes keeps its last values. */
  private readonly stored = linkedSignal<Geofence | undefined, Geofence | undefined>({
    source: () => this.map().get(this.uid()),
    computation: (geofence, previous) => geofence ?? previous?.value,
  });

  private readonly storedPosition = computed(
    () => {
      const geofence = this.stored();
      return geofence ? { lat: geofence.lat, lng: geofence.lng } : null;
    },
    { equal: isEqual },
  );
  private readonly chosenPosition = this.createChoice<GeoPosition>(this.storedPosition);
  /** The same record for as long as the place is the same. */
  readonly position = computed(() => this.chosenPosition() ?? this.storedPosition(), {
    equal: isEqual,
  });

  private readonly storedRadius = computed(() => this.stored()?.radius ?? DEFAULT_RADIUS);
  private readonly sentRadius = this.createChoice<number>(this.storedRadius);
  private readonly chosenRadius = new ChosenValue(
    (radius) => this.sendRadius(radius),
    RADIUS_DELAY,
  );
  readonly radius = computed(
    () => this.chosenRadius.value() ?? this.sentRadius() ?? this.storedRadius(),
  );

  private readonly newLabel = signal('');
  private readonly labelEditor = new LabelEditor({
    label: computed(() => this.stored()?.label),
    refused: this.refused,
    save: (label) => this.geofenceActions.changeLabel(this.uid(), label),
    pause: LABEL_DELAY,
  });
  /** The name as it stands in the field. */
  readonly text = computed(() => (this.uid() ? this.labelEditor.text() : this.newLabel()));
  readonly label = computed(() => (this.uid() ? this.labelEditor.label() : this.newLabel().trim()));

  /** Without a uid, the geofence is a new one. */
  constructor(private readonly uid: Signal<string>) {
    inject(DestroyRef).onDestroy(() => this.labelEditor.finish());
  }

  choosePosition(position: GeoPosition): void {
    const uid = this.uid();
    this.chosenPosition.set(position);
    if (uid) this.geofenceActions.changePosition(uid, position.lng, position.lat);
  }

  chooseRadius(radius: number): void {
    this.chosenRadius.choose(radius);
  }

  typeLabel(text: string): void {
    if (this.uid()) this.labelEditor.type(text);
    else this.newLabel.set(text);
  }

  leaveLabel(): void {
    this.labelEditor.leaveField();
  }

  private sendRadius(radius: number): void {
    const uid = this.uid();
    if (radius === (this.sentRadius() ?? this.storedRadius())) return;
    this.sentRadius.set(radius);
    if (uid) this.geofenceActions.changeRadius(uid, radius);
  }

  /**
   * What the user has chosen, until the gateway has stored or refused it. The answer to an earlier
   * choice changes nothing.
   */
  private createChoice<T>(stored: Signal<unknown>): WritableSignal<T | null> {
    return linkedSignal<{ stored: unknown; refused: unknown }, T | null>({
      source: () => ({ stored: stored(), refused: this.refused() }),
      computation: ({ stored, refused }, previous) => {
        if (!previous || refused !== previous.source.refused) return null;
        return isEqual(stored, previous.value) ? null : previous.value;
      },
    });
  }
}
