import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NO_VALUE_PLACEHOLDER } from '@hb/base-ui/util';
import type { Item, ItemState } from '../item';
import type { ItemStateAdapter } from './item-state-adapter';

@Injectable({ providedIn: 'root' })
export class TextItemStateAdapterService implements ItemStateAdapter<string> {
  private readonly translateService = inject(TranslateService);

  getValue({ targetValue, value }: ItemState): string {
    const text = targetValue ?? value;
    return typeof text === 'string' ? text : '';
  }

  /** The values name their own translation keys. */
  getDisplayValue(state: ItemState): string {
    const text = this.getValue(state);
    return text ? this.translateService.instant(text.toUpperCase()) : NO_VALUE_PLACEHOLDER;
  }

  createValue(_item: Item, value: unknown): unknown {
    return value ?? undefined;
  }
}
