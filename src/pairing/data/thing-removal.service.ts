import { inject, Injectable } from '@angular/core';
import {
  filter,
  map,
  merge,
  NEVER,
  type Observable,
  switchMap,
  take,
  takeWhile,
  timeout,
  timer,
} from 'rxjs';
import { filterDefined } from '@hb/base-ui/util';
import { CommunicationService } from '@hb/core/backend';
import { LoadStatus, StoreService } from '@hb/core/store';
import {
  selectThings,
  type Thing,
  ThingMetaInfoService,
  ThingService,
  ThingViewConfigService,
} from '@hb/things/data';
import { selectBinding } from './binding.actions';
import { BindingErrorType, failure, SUCCESS, type WaiterResult } from './binding-outcome';
import {
  BindingProcessEnd,
  GatewayOperationService,
  type OperationProgress,
} from './gateway-operation.service';
import { DiscoveryEventType } from './media-types';
import { ThingArrivalService } from './thing-arrival.service';
import { ThingWizardActionService } from './thing-wizard-action.service';
import { WizardNoticeService } from './wizard-notice.service';

/** The store handles an event up to some frames later than this service does. */
const STORE_DELAY_MS = 100;
const LONGEST_SILENCE_MS = 150_000;

const removalEnds = new Set<string>([
  DiscoveryEventType.REMOVE_THING_CANCELLED,
  DiscoveryEventType.REMOVE_THING_FAILED,
  DiscoveryEventType.REMOVE_THING_FINISHED,
]);

/** Finds out the result of a removal, and deletes what the app has stored for the thing. */
@Injectable()
export class ThingRemovalService {
  private readonly actionService = inject(ThingWizardActionService);
  private readonly communicationService = inject(CommunicationService);
  private readonly noticeService = inject(WizardNoticeService);
  private readonly operationService = inject(GatewayOperationService);
  private readonly store = inject(StoreService);
  private readonly thingArrivalService = inject(ThingArrivalService);
  private readonly thingMetaInfoService = inject(ThingMetaInfoService);
  private readonly thingService = inject(ThingService);
  private readonly thingViewConfigService = inject(ThingViewConfigService);

  /**
   * Emits a success as soon as a thing has gone, and a failure when the removal ends without that. A
   * success may still follow. By force only the chosen thing goes, else the one whose button is pressed.
   * That the chosen one has gone always counts: the reports about it may get lost with the connection.
   */
  follow(
    progress$: Observable<OperationProgress>,
    chosenUID: string,
    isForced: boolean,
  ): Observable<WaiterResult> {
    const chosen = this.thingService.getThing(chosenUID);
    const chosenGone$ = this.store.select((state) => {
      const { map, status } = selectThings(state);
      // The list is also empty once the app has forgotten the home, as after a logout.
      return status === LoadStatus.FromGateway && !map.has(chosenUID) ? chosen : null;
    });
    const anyGone$ = isForced
      ? NEVER
      : this.store.select((state) => selectBinding(state).removedThing);
    const succeed = (gone$: Observable<Thing | null | undefined>) =>
      gone$.pipe(
        filterDefined(),
        map((removed) => {
          this.handleThingRemoved(removed, chosenUID);
          return SUCCESS;
        }),
      );
    return merge(
      succeed(chosenGone$),
      progress$.pipe(
        switchMap(({ end }) =>
          merge(succeed(anyGone$), end ? this.awaitFailure(end, isForced) : NEVER),
        ),
      ),
    ).pipe(takeWhile(({ success }) => !success, true));
  }

  /**
   * For a removal that the document has started: emits once, the media type of the event that ends it, or
   * null after a loss of the connection, which may have swallowed that event. The latest event counts,
   * too, for it may have come just before the page. Fails after a long silence.
   */
  awaitEndEvent(types: readonly string[]): Observable<string | null> {
    return merge(
      this.communicationService.getEventStream().pipe(
        timeout({ each: LONGEST_SILENCE_MS }),
        map((event) => event?.header?.contentType ?? ''),
        filter((type) => removalEnds.has(type) && types.includes(type)),
      ),
      this.operationService.reconnected$.pipe(map(() => null)),
    ).pipe(take(1));
  }

  private awaitFailure(end: BindingProcessEnd, isForced: boolean): Observable<WaiterResult> {
    let errorType = BindingErrorType.NO_REMOVED_THING;
    if (end === BindingProcessEnd.FAILED) errorType = BindingErrorType.REMOVAL_FAILED;
    if (isForced) errorType = BindingErrorType.UNKNOWN;
    return end === BindingProcessEnd.UNSEEN
      ? this.thingArrivalService.awaitFailure(errorType)
      : timer(STORE_DELAY_MS).pipe(map(() => failure(errorType)));
  }

  private handleThingRemoved(removed: Thing, chosenUID: string): void {
    const chosen = this.thingService.getThing(chosenUID);
    if (chosen && chosenUID !== removed.uid) this.tellOfOtherThing(chosen, removed);
    this.actionService.sendThingWizardAction({
      type: 'removeThingDetailView',
      params: removed.uid,
    });
    void this.thingMetaInfoService.deleteMetaInfo(removed.uid);
  }

  private tellOfOtherThing(chosen: Thing, removed: Thing): void {
    const texts = 'THING_BINDING.THING_UNBINDING_WAITER.MODAL_DIFFERENT_THING_REMOVED';
    this.noticeService.show({
      type: 'warning',
      title: `${texts}.TITLE`,
      message: `${texts}.TEXT`,
      values: {
        oldLabel: this.thingViewConfigService.getLabelOfThing(chosen),
        newLabel: this.thingViewConfigService.getLabelOfThing(removed),
      },
      confirm: 'THING_BINDING.MODAL_CONFIRM',
    });
  }
}
