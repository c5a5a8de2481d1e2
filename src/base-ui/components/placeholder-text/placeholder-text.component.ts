import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A quiet hint in the middle of an empty area. */
@Component({
  selector: 'hbb-placeholder-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<div class="hbb-placeholder-text"><ng-content /></div>`,
  styles: `
    :host {
      display: flex;
      align-items: center;
      width: 100%;
      height: 100%;
    }

    .hbb-placeholder-text {
      width: 100%;
      padding: 12px 15%;
      color: var(--functional-color-neutral-40);
      font-size: 14px;
      text-align: center;
    }
  `,
})
export class PlaceholderTextComponent {}
