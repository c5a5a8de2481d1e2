import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { isForInnerControl } from '../directives/is-for-inner-control';

/** A tile whose header opens and closes what lies below it. */
@Component({
  selector: 'hbb-accordion-tile',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="hbb-accordion-tile__header"
      [attr.role]="expandable() ? 'button' : null"
      [attr.tabindex]="expandable() ? 0 : null"
      [attr.aria-expanded]="expandable() ? open() : null"
      (click)="toggle($event)"
      (keydown.enter)="toggleByKey($event)"
      (keydown.space)="toggleByKey($event)"
    >
      <ng-content select="[header-content]" />
    </div>
    <div class="hbb-accordion-tile__content" [class.hbb-accordion-tile__content--open]="open()">
      <div class="hbb-accordion-tile__clip"><ng-content select="[expanded-content]" /></div>
    </div>
  `,
  styleUrl: './accordion-tile.component.scss',
})
export class AccordionTileComponent {
  readonly expanded = input(false);
  readonly expandable = input(true);

  protected readonly open = linkedSignal(() => this.expanded());
  /** For an arrow in the header that turns with the tile. */
  readonly isOpen = this.open.asReadonly();

  protected toggle(event: Event): void {
    event.stopPropagation();
    if (this.expandable() && !isForInnerControl(event)) this.open.update((open) => !open);
  }

  /** Keys pressed on a button inside the header belong to that button. */
  protected toggleByKey(event: Event): void {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    this.toggle(event);
  }
}
