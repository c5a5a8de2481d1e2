import { inject, Injectable } from '@angular/core';
import { type Selector, StoreService } from '@hb/core/store';
import * as things from '@hb/things/data';
import type { ThingCandidate } from './thing-candidate';
import type { ThingRepository } from './wizard-document';

/** The variables that every wizard has. */
export enum BindingVariableName {
  THING_UID = 'ENV:THING_UID',
  THING_BRIDGE_UID = 'ENV:THING_BRIDGE_UID',
  BACKEND_BASE = 'ENV:BACKEND_BASE',
  GATEWAY_UUID = 'ENV:GATEWAY_UUID',
  /** Properties from the gateway's prerequisites, which the start of the search hands back. */
  PREREQUISITE_PROPERTIES = 'ENV:PREREQUISITE_PROPERTIES',
}

/** The working data of the open wizard. */
export type Binding = Omit<things.ThingsState['bindingState'], 'selectedThingCandidate'> & {
  readonly selectedThingCandidate: ThingCandidate | null;
};

export const selectBinding: Selector<Binding> = (state) =>
  things.selectThings(state).bindingState as Binding;

/** What can be added to the home. Null until it is loaded, and when that has failed. */
export const selectThingRepository: Selector<ThingRepository | null> = (state) =>
  things.selectThings(state).thingRepository as ThingRepository | null;

/** Changes the working data of the open wizard. */
@Injectable({ providedIn: 'root' })
export class BindingActions {
  private readonly store = inject(StoreService);

  setThingRepository(repository: ThingRepository | null): void {
    this.store.dispatch(things.setThingRepository(repository));
  }

  /** Clears all working data, the variables too. */
  resetBindingData(): void {
    this.store.dispatch(things.resetBindingData());
  }

  /** Names are in upper case. */
  addBindingVariable(key: string, value: unknown): void {
    this.store.dispatch(things.addBindingVariable({ key, value }));
  }

  clearBindingVariables(): void {
    this.store.dispatch(things.clearBindingVariables());
  }

  setBindingChosenThingTypeUID(uid: string): void {
    this.store.dispatch(things.setBindingChosenThingTypeUid(uid));
  }

  setBindingPairedThingUID(uid: string): void {
    const thing = things.selectThings(this.store.getState()).map.get(uid);
    this.store.dispatch(things.setBindingPairedThingUid(uid));
    this.addBindingVariable(BindingVariableName.THING_UID, uid);
    if (thing) this.addBindingVariable(BindingVariableName.THING_BRIDGE_UID, thing.bridgeUID);
  }

  setBindingSelectedThingCandidate(candidate: ThingCandidate): void {
    this.store.dispatch(things.setBindingSelectedThingCandidate(candidate));
    this.addBindingVariable(BindingVariableName.THING_UID, candidate.uid);
  }

  setBindingGatewayStatusTimeout(milliseconds: number): void {
    this.store.dispatch(things.setBindingGatewayStatusTimeout(milliseconds));
  }

  setBindingOverrideExistingThing(isOverriding: boolean): void {
    this.store.dispatch(things.setBindingOverrideExistingThing(isOverriding));
  }

  clearRemovedThing(): void {
    this.store.dispatch(things.clearRemovedThing());
  }
}
