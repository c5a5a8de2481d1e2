import type { Type } from '@angular/core';
import { createReducer } from '@reduxjs/toolkit';
import { createAction } from './action';
import type { TabPage } from './app-constants';

export interface TabbarElement {
  readonly tabPosition: number;
  readonly tabbarComponentRef: Type<unknown>;
}

export type TabbarElements = Partial<Record<TabPage, TabbarElement>>;

export interface TabbarState {
  readonly tabbarElements: TabbarElements | null;
  /** The tab bar switches to it on every new value. */
  readonly nextTab: TabPage | null;
}

export const setTabbar = createAction<TabbarElements>('SET_TABBAR');
export const setNextTab = createAction<TabPage | null>('SET_NEXT_TAB');

const initialState: TabbarState = { tabbarElements: null, nextTab: null };

export const tabbarReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setTabbar, (state, { payload }) => ({ ...state, tabbarElements: payload }))
    .addCase(setNextTab, (state, { payload }) => ({ ...state, nextTab: payload })),
);
