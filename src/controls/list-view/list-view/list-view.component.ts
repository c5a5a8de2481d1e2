import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  contentChildren,
  forwardRef,
  input,
} from '@angular/core';
import { ListViewContentItemComponent } from '../content-item/list-view-content-item.component';
import { LIST_VIEW } from './list-view.token';

/** The frame of nearly every list: rows and groups of rows go in as content. */
@Component({
  selector: 'hbc-list-view',
  changeDetection: ChangeDetectionStrategy.OnPush,
  providers: [{ provide: LIST_VIEW, useExisting: forwardRef(() => ListViewComponent) }],
  template: `
    <div
      class="hbc-list-view"
      [class.hbc-list-view--inverse-font-color]="useInverseFontColor()"
      [class.hbc-list-view--default-font-color]="!useInverseFontColor()"
      [class.hbc-list-view--break-line]="breakLine()"
      [class.hbc-list-view--card]="isCard()"
    >
      <ng-content />
    </div>
  `,
  styleUrl: './list-view.component.scss',
})
export class ListViewComponent {
  readonly useInverseFontColor = input(false);
  /** Lets the rows stand in columns where two or more fit well. */
  readonly breakLine = input(false, { transform: booleanAttribute });
  /** Draws the list as a card with round corners. */
  readonly isCard = input(false, { transform: booleanAttribute });

  /** The content rows of the list and its groups. A control around the list may work with them. */
  readonly contentContentChildren = contentChildren(ListViewContentItemComponent, {
    descendants: true,
  });
}
