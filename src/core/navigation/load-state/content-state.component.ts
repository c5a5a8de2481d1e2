import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadStateComponent } from './load-state.component';
import type { PageContent } from './page-content';

/** Stands in the place of a `PageContent` that is on its way, could not be loaded, or is empty. */
@Component({
  selector: 'hb-content-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoadStateComponent],
  template: `
    <hb-load-state
      [textKey]="textKey()"
      [isLoading]="content().isLoading()"
      [hasFailed]="content().hasFailed()"
      (retried)="content().load()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ContentStateComponent {
  readonly content = input.required<PageContent<object | null>>();
  readonly textKey = input.required<string>();
}
