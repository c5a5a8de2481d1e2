import type { Type } from '@angular/core';
import type { BaseView, Bindings } from '@hb/base-ui/navigation';

/** A page on which users choose something, and what it gets. */
export interface PageRequest {
  readonly component: Type<BaseView>;
  readonly config: Bindings;
}
