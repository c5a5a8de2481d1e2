import { DestroyRef, inject, Injectable } from '@angular/core';
import { catchError, filter, map, type Observable, of, switchMap, take, timeout } from 'rxjs';
import { filterDefined, Logger, LogLevel } from '@hb/base-ui/util';
import { ENVIRONMENT } from '@hb/core/settings';
import { StoreService } from '@hb/core/store';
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
import { GatewayOperationService } from './gateway-operation.service';
import { ThingWizardService } from './thing-wizard.service';

/** How long after the end of a search the gateway may report a new thing. */
const GRACE_MS = 5000;

export type Things = ReadonlyMap<string, Thing>;

/** Finds the thing that has joined the home, and gives it a name and an icon. */
@Injectable()
export class ThingArrivalService {
  private readonly bindingActions = inject(BindingActions);
  private readonly destroyRef = inject(DestroyRef);
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly thingActions = inject(ThingActions);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);
  private readonly thingWizardService = inject(ThingWizardService);
  private readonly timeToAnswer = inject(ENVIRONMENT).globals.gatewayResponseTimeout;

  /**
   * Emits the uid of a thing of the chosen type that was not among the former ones, once it is there.
   * `isMeant` leaves out those that others add.
   */
  selectArrival(
    former: Things,
    isMeant: (uid: string) => boolean = () => true,
  ): Observable<string> {
    const { chosenThingTypeUID } = selectBinding(this.store.getState());
    const isArrival = (thing: Thing) =>
      getTypeUID(thing) === chosenThingTypeUID &&
      isAnother(thing, former.get(thing.uid)) &&
      isMeant(thing.uid);
    return this.store
      .select((state) => [...selectThings(state).map.values()].find(isArrival)?.uid)
      .pipe(filterDefined());
  }

  /**
   * Emits a failure once all reports about things have had the time to come, also those that got lost
   * with the connection. Without the present things, nobody knows how it went.
   */
  awaitFailure(errorType: BindingErrorType): Observable<WaiterResult> {
    return this.operationService.awaitTime(GRACE_MS).pipe(
      switchMap(() => this.thingActions.getCurrentThings()),
      map(() => failure(errorType)),
      catchError(() => of(failure(BindingErrorType.NO_ANSWER))),
    );
  }

  /**
   * Emits once the thing is there. With `isAutomatic` it emits nothing for one that the gateway takes only
   * when somebody picks it, for that has happened on another phone.
   */
  handleThingApproved(uid: string, isAutomatic: boolean): Observable<WaiterResult> {
    return this.store
      .select((state) => selectThings(state).map.get(uid))
      .pipe(
        filterDefined(),
        timeout({ first: this.timeToAnswer }),
        take(1),
        filter((thing) => !isAutomatic || !this.isPickedByUsers(thing)),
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

  private isPickedByUsers(thing: Thing): boolean {
    const type = this.thingWizardService.getRepositoryThingType(getTypeUID(thing));
    return type?.bindingWizard?.waiter?.autoApprove === false;
  }

  private welcome(thing: Thing): void {
    const label = this.thingViewConfigService.getLabelOfThing(thing);
    this.thingActions.changeThingLabel(thing.uid, label);
    // A thing that replaces another keeps the icon and voice name that the user gave to that.
    const icon = this.thingViewConfigService.getIconIdOfThing(thing);
    void this.thingMetaInfoService.completeMetaInfo(thing.uid, { icon, voiceName: label });
    // A picked thing also joins once the user has left. By then, the working data is another wizard's.
    if (this.destroyRef.destroyed) return;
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
