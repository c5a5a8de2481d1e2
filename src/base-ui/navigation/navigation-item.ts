import { Type } from '@angular/core';
import { Bindings } from './set-inputs';

/** What the top bar shows for a screen. */
export interface NavigationItem {
  readonly showApplicationBar: boolean;
  readonly title: string;
  readonly subTitle?: string;
  readonly topBarItemsLeft?: readonly TopBarItem[];
  readonly topBarItemsRight?: readonly TopBarItem[];
}

export interface TopBarItem {
  readonly title?: string;
  /** What a screen reader says for an entry without title. */
  readonly label?: string;
  /** Usually the icon component. */
  readonly componentType?: Type<unknown>;
  readonly inputs?: Bindings;
  readonly outputs?: Readonly<Record<string, (event: unknown) => void>>;
  readonly handler?: () => void;
  /** Whether this entry leaves the screen. In a dialog, the escape key presses it. */
  readonly isWayOut?: boolean;
}
