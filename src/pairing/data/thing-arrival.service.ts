import { inject, Injectable } from '@angular/core';
import {
  catchError,
  filter,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  take,
  timeout,
  timer,
} from 'rxjs';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/settings';
import { LoadStatus, StoreService } from '@hb/core/store';
import {
  selectThings,
  type Thing,
  ThingActions,
  thingDefinitionUIDToThingTypeUID,
  ThingMetaInfoService,
  ThingViewConfigService,
} from '@hb/things/data';
import { BindingErrorType, failure, SUCCESS, type WaiterResult } from './binding-outcome';
import { BindingActions, selectBinding } from './binding.actions';
import { ThingWizardService } from './thing-wizard.service';

/** How long after the end of a search the gateway may report a new thing. */
const GRACE_MS = 5000;

type Things = ReadonlyMap<string, Thing>;

/** Finds the thing that has joined the home, and gives it a name and an icon. */
@Injectable()
export class ThingArrivalService {
  private readonly bindingActions = inject(BindingActions);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);
  private readonly thingWizardService = inject(ThingWizardService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  getThings(): Things {
    return selectThings(this.store.getState()).map;
  }

  /** The uid of a thing of the chosen type that was not among the former ones. */
  findArrival(former: Things): string | undefined {
    const { chosenThingTypeUID } = selectBinding(this.store.getState());
    return [...this.getThings().values()].find(
      (thing) =>
        getTypeUID(thing) === chosenThingTypeUID && isAnother(thing, former.get(thing.uid)),
    )?.uid;
  }

  /** Emits what `findArrival` finds, as soon as it is there. */
  selectArrival(former: Things): Observable<string> {
    return this.store.select(() => this.findArrival(former)).pipe(filterDefined());
  }

  /** Emits the uid of the new thing as soon as it is there, or undefined when none can come any more. */
  awaitArrival(former: Things): Observable<string | undefined> {
    return merge(this.selectArrival(former), this.awaitReports().pipe(map(() => undefined))).pipe(
      take(1),
    );
  }

  /** Emits once the store holds the present things, also after a loss of the connection. */
  awaitReports(): Observable<unknown> {
    return timer(GRACE_MS).pipe(
      switchMap(() => this.store.select((state) => selectThings(state).status)),
      filter((status) => status !== LoadStatus.Loading),
      timeout({ first: GRACE_MS + this.timeToAnswer, with: () => of(null) }),
      take(1),
    );
  }

  handleThingApproved(uid: string): Observable<WaiterResult> {
    return this.store
      .select((state) => selectThings(state).map.get(uid))
      .pipe(
        filterDefined(),
        timeout({ first: this.timeToAnswer }),
        take(1),
        map((thing) => {
          this.welcome(thing);
          return SUCCESS;
        }),
        catchError((error: unknown) => {
          Logger.log(LogLevel.ERROR, 'ThingArrivalService', `No thing ${uid}:`, error);
          return of(failure(BindingErrorType.NO_PAIRED_THING));
        }),
      );
  }

  private welcome(thing: Thing): void {
    const label = this.thingViewConfigService.getLabelOfThing(thing);
    this.thingActions.changeThingLabel(thing.uid, label);
    // A thing that replaces another keeps the icon and voice name that the user gave to that.
    const icon = this.thingViewConfigService.getIconIdOfThing(thing);
    void this.thingMetaInfoService.completeMetaInfo(thing.uid, { icon, voiceName: label });
    this.compareType(getTypeUID(thing));
    this.bindingActions.setBindingPairedThingUID(thing.uid);
  }

  private compareType(typeUID: string): void {
    const { chosenThingTypeUID } = selectBinding(this.store.getState());
    if (typeUID === chosenThingTypeUID) return;
    const [chosen, actual] = [chosenThingTypeUID ?? '', typeUID].map(
      (uid) =>
        this.thingWizardService.getRepositoryThingType(uid)?.name ?? 'THING_CATEGORIES.UNKNOWN',
    );
    this.bindingActions.setBindingChosenThingTypeUID(typeUID);
    this.thingWizardService.createThingTypeChangedModal(chosen, actual);
  }
}

function getTypeUID({ thingDefinitionUID }: Thing): string {
  return thingDefinitionUIDToThingTypeUID(thingDefinitionUID);
}

/** A thing that replaces another may take over its uid, but is younger. */
function isAnother(thing: Thing, former: Thing | undefined): boolean {
  return !former || thing.properties?.CREATION_DATE !== former.properties?.CREATION_DATE;
}
