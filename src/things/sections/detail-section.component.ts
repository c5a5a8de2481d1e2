import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { ExpandableBlockComponent } from '@hb/base-ui/components';

/** A card of a thing's page. A long list in it shows only its start until it is opened. */
@Component({
  selector: 'hb-detail-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ExpandableBlockComponent],
  template: `
    <h2 class="detail-section__title">{{ heading() }}</h2>
    <hbb-expandable-block [label]="heading()" [expandable]="isExpandable()">
      <ng-content />
    </hbb-expandable-block>
  `,
  styles: `
    :host {
      display: block;
      padding: 16px;
      border-radius: 12px;
      background: var(--surface-color);
    }

    .detail-section__title {
      padding-bottom: 8px;
      font-size: 16px;
    }
  `,
})
export class DetailSectionComponent {
  readonly heading = input.required<string>();
  readonly isExpandable = input(false);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly block = viewChild.required(ExpandableBlockComponent);

  /** Opens the list in the card. */
  expand(): void {
    this.block().collapsed.set(false);
    this.host.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}
