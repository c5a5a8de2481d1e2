import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { TabPageBase } from './tab-page-base';

/** Tells which tab page has just come into view, be it another one or a fresh one after a reset. */
@Injectable({ providedIn: 'root' })
export class TabbarService {
  readonly currentTabPage$ = new Subject<TabPageBase>();
}
