import { Directive, OnDestroy } from '@angular/core';
import { Subject, Unsubscribable } from 'rxjs';

/** Owns the stream subscriptions of a component and releases them when it is destroyed. */
@Directive()
export abstract class SubscriptionHolder implements OnDestroy {
  protected subscriptions: Unsubscribable[] = [];
  protected readonly destroyed$ = new Subject<void>();

  ngOnDestroy(): void {
    this.unsubscribeAll();
    this.destroyed$.next();
    this.destroyed$.complete();
  }

  protected unsubscribeAll(): void {
    this.subscriptions.forEach((subscription) => subscription.unsubscribe());
    this.subscriptions = [];
  }
}
