import { computed, Directive, inject, signal, type Type } from '@angular/core';
import { from, type ObservableInput } from 'rxjs';
import { BaseView, type Bindings } from '@hb/base-ui/navigation';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { isRefusal } from '@hb/core/backend';
import { AppActions, type UserGateway } from '@hb/core/store';

export enum RequestStatus {
  DEFAULT = 'DEFAULT',
  REQUEST_IN_PROGRESS = 'REQUEST_IN_PROGRESS',
  SUCCESS = 'SUCCESS',
  FAILURE = 'FAILURE',
}

/** A page of the gateway setup. It sends one request at a time, whose answer leads to the next page. */
@Directive()
export abstract class SetupStepBase extends BaseView {
  protected readonly appActions = inject(AppActions);

  /** Closes the dialog around the pages, with the gateway that has been found for the user. */
  onFinishHandler?: (gateway?: UserGateway) => void;

  readonly currentStatus = signal(RequestStatus.DEFAULT);
  protected readonly isBusy = computed(
    () => this.currentStatus() === RequestStatus.REQUEST_IN_PROGRESS,
  );
  protected readonly hasFailed = computed(() => this.currentStatus() === RequestStatus.FAILURE);
  /** Why the last request failed. */
  protected readonly failure = signal<unknown>(null);
  /** What the page says after a failure. Silence tells nothing about what the user has entered. */
  protected readonly notice = computed(() => {
    if (!this.hasFailed()) return null;
    return isRefusal(this.failure()) ? this.describeRefusal() : 'GATEWAY_SETUP.NO_ANSWER';
  });

  /** Ends the request when the page goes out of view, so that a late answer opens nothing. */
  override onViewDisappearStarts(): void {
    super.onViewDisappearStarts();
    this.unsubscribeAll();
  }

  protected send<T>(request: ObservableInput<T>, goOn: (answer: T) => void): void {
    this.currentStatus.set(RequestStatus.REQUEST_IN_PROGRESS);
    const running = from(request).subscribe({
      next: (answer) => {
        this.currentStatus.set(RequestStatus.SUCCESS);
        goOn(answer);
      },
      error: (error: unknown) => this.fail(error),
    });
    this.subscriptions.push(running);
  }

  protected fail(error: unknown): void {
    const { localName } = this.elementRef.nativeElement;
    Logger.log(LogLevel.ERROR, 'GatewaySetup', `request of ${localName} failed:`, error);
    this.failure.set(error);
    this.currentStatus.set(RequestStatus.FAILURE);
  }

  /** For `notice`: a text, or its key. */
  protected describeRefusal(): string {
    return '';
  }

  protected pushStep(step: Type<SetupStepBase>, inputs?: Bindings): void {
    const { onFinishHandler } = this;
    void this.navigationController?.pushComponent(step, { onFinishHandler, ...inputs }, true);
  }

  /** Closes the setup after a registration. The new customer then has to log in. */
  protected endRegistration(): void {
    this.onFinishHandler?.();
    this.appActions.authenticateUser();
  }
}
