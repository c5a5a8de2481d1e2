import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NO_VALUE_PLACEHOLDER } from '@hb/base-ui/util';
import type { Item, ItemState } from '../item';
import type { ItemStateAdapter } from './item-state-adapter';

/** The base of the adapters for values that are true or false. */
export abstract class BinaryItemStateAdapter implements ItemStateAdapter<boolean> {
  private readonly translateService = inject(TranslateService);

  /** The translation keys of both values. */
  protected abstract readonly whenTrue: string;
  protected abstract readonly whenFalse: string;

  getValue({ targetValue, value }: ItemState): boolean | null {
    const current = this.read(targetValue) ?? this.read(value);
    return typeof current === 'boolean' ? current : null;
  }

  getDisplayValue(state: ItemState): string {
    const value = this.getValue(state);
    if (value === null) return NO_VALUE_PLACEHOLDER;
    return this.translateService.instant(value ? this.whenTrue : this.whenFalse);
  }

  createValue(_item: Item, value: unknown): unknown {
    return typeof value === 'boolean' ? value : undefined;
  }

  /** Finds true or false in the value of the state. */
  protected read(value: unknown): unknown {
    return value;
  }
}
