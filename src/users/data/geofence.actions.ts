import { inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, map, merge, type Observable, tap, timeout } from 'rxjs';
import { filterDefined, isEqual, Read } from '@hb/base-ui/util';
import { CommunicationService, createMessage, isRefusal, lookAfterLoss } from '@hb/core/backend';
import { ENVIRONMENT } from '@hb/core/settings';
import {
  createCommandEpic,
  createTopicLoader,
  type Epic,
  followGatewayEvents,
  StoreService,
  withBody,
} from '@hb/core/store';
import * as actions from './geofence-action-creators';
import {
  type ChangeActions,
  changeGeofenceLabel,
  changeGeofencePosition,
  changeGeofenceRadius,
  type Geofence,
} from './geofence-action-creators';
import { geofenceLoadActions, selectGeofences } from './geofences.reducer';
import { readGeofence, readGeofenceChange } from './read-geofence';

const DELETE_ERROR = 'GEOLOCATIONS.ERROR_TOAST.DELETE';

const mediaType = (message: string) => `application/vnd.hearthbloom.geofence.${message}+json`;

/** Loads the geofences of the home and changes them. The store follows when others change them, too. */
@Injectable({ providedIn: 'root' })
export class GeofenceActions {
  private readonly communicationService = inject(CommunicationService);
  private readonly longestWait = inject(ENVIRONMENT).globals.gatewayResponseTimeout;
  private readonly store = inject(StoreService);

  private readonly loader = createTopicLoader<Geofence>({
    name: 'geofences-v1',
    completeType: mediaType('geofences-complete-v1'),
    updateType: mediaType('geofences-update-v1'),
    storageKey: 'geofences',
    select: selectGeofences,
    actions: geofenceLoadActions,
    errorText: 'GEOLOCATIONS.LOAD_ERROR',
    readEntry: readGeofence,
  });

  private readonly removeGeofenceEpic = createCommandEpic({
    trigger: actions.removeGeofenceInit,
    contentType: mediaType('geofence-remove-request-v1'),
    createBody: (uid) => ({ uid }),
    succeed: (_body, uid) => actions.removeGeofenceFinished(uid),
    fail: (_uid, error) => actions.removeGeofenceError(error),
    refusalText: DELETE_ERROR,
    isDone: async (uid) => !(await this.getCurrentGeofences()).has(uid),
  });

  readonly epics: readonly Epic[] = [
    ...this.loader.epics,
    this.removeGeofenceEpic,
    this.createChangeEpic('position', changeGeofencePosition),
    this.createChangeEpic('label', changeGeofenceLabel),
    this.createChangeEpic('radius', changeGeofenceRadius),
    followGatewayEvents(this.communicationService, {
      [mediaType('geofence-added-event-v1')]: withBody(readGeofence, actions.updateGeofence),
      [mediaType('geofence-removed-event-v1')]: withBody(Read.text, actions.removeGeofenceFinished),
      [mediaType('geofence-position-changed-event-v1')]: withBody(
        readGeofenceChange,
        changeGeofencePosition.finished,
      ),
      [mediaType('geofence-label-changed-event-v1')]: withBody(
        readGeofenceChange,
        changeGeofenceLabel.finished,
      ),
      [mediaType('geofence-radius-changed-event-v1')]: withBody(
        readGeofenceChange,
        changeGeofenceRadius.finished,
      ),
    }),
  ];

  getCachedGeofences(): void {
    this.loader.loadCached();
  }

  /** Asks the gateway for news, but not more than once in a few seconds. */
  getGeofences(): void {
    this.loader.load();
  }

  /** As the gateway has them. Fails when they don't come. */
  getCurrentGeofences(): Promise<ReadonlyMap<string, Geofence>> {
    return this.loader.getCurrent();
  }

  /**
   * Brings the geofence with its uid. The gateway may have made it although its answer got lost: then
   * its news count, and a second try makes no second one. Whoever asks for it tells the user when it
   * fails.
   */
  createGeofence({ lng, lat, radius, label }: Omit<Geofence, 'uid'>): Promise<Geofence> {
    const geofence = { lng, lat, radius, label };
    const stored$ = this.store
      .select((state) => [...selectGeofences(state).map.values()].find(isLike(geofence)))
      .pipe(filterDefined());
    const isStored = async () =>
      [...(await this.getCurrentGeofences()).values()].some(isLike(geofence));
    const created$ = defer(() => this.requestGeofence(geofence)).pipe(lookAfterLoss(isStored));
    return firstValueFrom(merge(stored$, created$).pipe(timeout(this.longestWait)));
  }

  /** Does nothing when somebody else has deleted the geofence already. */
  removeGeofence(uid: string): void {
    const isThere = selectGeofences(this.store.getState()).map.has(uid);
    if (isThere) this.store.dispatch(actions.removeGeofenceInit(uid));
  }

  changePosition(uid: string, lng: number, lat: number): void {
    this.store.dispatch(changeGeofencePosition.init({ uid, lng, lat }));
  }

  changeLabel(uid: string, label: string): void {
    this.store.dispatch(changeGeofenceLabel.init({ uid, label }));
  }

  changeRadius(uid: string, radius: number): void {
    this.store.dispatch(changeGeofenceRadius.init({ uid, radius }));
  }

  setLocationPermissionStatus(isGiven: boolean): void {
    this.store.dispatch(actions.locationPermissionGiven(isGiven));
  }

  /** Sends one change of a geofence. The store takes over the value that the gateway answers. */
  private createChangeEpic(aspect: string, { init, finished, error }: ChangeActions): Epic {
    return createCommandEpic({
      trigger: init,
      contentType: mediaType(`geofence-${aspect}-change-request-v1`),
      succeed: ({ result }, change) =>
        finished({ ...change, ...readGeofenceChange(result, 'result') }),
      fail: (change, failure) => error({ ...change, isLost: !isRefusal(failure) }),
      isDone: async (change) => {
        const stored = (await this.getCurrentGeofences()).get(change.uid);
        return isEqual({ ...stored, ...change }, stored);
      },
    });
  }

  private requestGeofence(geofence: Omit<Geofence, 'uid'>): Observable<Geofence> {
    const message = createMessage(mediaType('geofence-add-request-v1'), { uid: null, ...geofence });
    return this.communicationService.requestContent(message).pipe(
      map((reply) => {
        const created = readGeofence(reply.body.result, 'result');
        if (!created) throw new Error('The answer holds no geofence');
        return created;
      }),
      tap((created) => this.store.dispatch(actions.createGeofenceFinished(created))),
    );
  }
}

function isLike({ lng, lat, radius, label }: Omit<Geofence, 'uid'>) {
  return (other: Geofence): boolean =>
    other.lng === lng && other.lat === lat && other.radius === radius && other.label === label;
}
