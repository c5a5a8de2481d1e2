/*
 * Reads texts such as those of DAY_NIGHT items and shows them translated, or as the placeholder
 * while there is none.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NO_VALUE_PLACEHOLDER, translateIfKey } from '@hb/base-ui/util';
import type { Item, ItemState } from '../item';
import type { ItemStateAdapter } from './item-state-adapter';

@Injectable({ providedIn: 'root' })
export class TextItemStateAdapterService implements ItemStateAdapter<string> {
  private readonly translateService = inject(TranslateService);

  getValue({ targetValue, value }: ItemState): string {
    // Only a null or undefined target gives way to the value. A target that is no text hides the
    // value and yields an empty text.
    const text = targetValue ?? value;
    return typeof text === 'string' ? text : '';
  }

  /** The values name their own translation keys; a new one may have no text yet. */
  getDisplayValue(state: ItemState): string {
    // The keys are in upper case, so "cloudy" is looked up as "CLOUDY".
    const text = this.getValue(state);
    return text ? translateIfKey(this.translateService, text.toUpperCase()) : NO_VALUE_PLACEHOLDER;
  }

  createValue(_item: Item, value: unknown): unknown {
    return value ?? undefined;
  }
}
