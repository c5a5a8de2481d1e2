import {
  computed,
  DestroyRef,
  Directive,
  inject,
  input,
  output,
  Signal,
  signal,
  WritableSignal,
} from '@angular/core';

/** How a key was pushed. */
export enum KeypadPushType {
  SHORT = 'SHORT',
  LONG = 'LONG',
  DOUBLE = 'DOUBLE',
}

/** A key. Its state is the CSS class that it carries. */
export class Key<State> {
  readonly state: WritableSignal<State>;

  constructor(
    state: State,
    readonly row: number,
    readonly column: number,
  ) {
    this.state = signal(state);
  }
}

export interface KeyPush<Item> {
  readonly item: Item;
  readonly pushType: KeypadPushType;
}

/** Pushes of one key with shorter pauses belong together. */
const BURST_PAUSE = 250;

/** Keys in rows and columns, with the states that a screen gives them, and what a press does to them. */
@Directive()
export abstract class KeyGrid<State, Item extends Key<State>> {
  /** When true, keys are on only while they are held. Otherwise each press turns them on or off. */
  readonly autoRelease = input(false);
  readonly rows = input(0);
  readonly columns = input(0);
  /** The screen's own keys, row by row; a list of another length than the grid's is left out. */
  readonly itemsInput = input<readonly Item[]>([], { alias: 'items' });

  readonly onItemChange = output<KeyPush<Item>>();
  readonly touchStartedEmitter = output<Item>();
  /** Emits only with `autoRelease`. */
  readonly touchEndedEmitter = output<Item>();

  readonly items: Signal<readonly Item[]> = computed(() => {
    const [columns, given] = [this.columns(), this.itemsInput()];
    const count = this.rows() * columns;
    if (given.length === count) return given;
    return Array.from({ length: count }, (_, index) =>
      this.createItem(Math.floor(index / columns), index % columns, index),
    );
  });

  protected abstract readonly states: { ACTIVE: State; INACTIVE: State; DISABLED: State };
  protected abstract readonly findsDoublePushes: Signal<boolean>;
  protected abstract createItem(row: number, column: number, index: number): Item;

  /** The keys that are held down, with the state from before. */
  private readonly held = new Map<Item, State>();
  private burst?: {
    readonly push: KeyPush<Item>;
    readonly hasShort: boolean;
    readonly timer: number;
  };

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.burst?.timer));
  }

  setItemState(row: number, column: number, state: State): void {
    this.find(row, column)?.state.set(state);
  }

  setItemStateDeactivateOthers(row: number, column: number, state: State): void {
    for (const item of this.items()) item.state.set(this.states.INACTIVE);
    this.setItemState(row, column, state);
  }

  getItemState(row: number, column: number): State | '' {
    return this.find(row, column)?.state() ?? '';
  }

  protected pressStarted(item: Item, button = 0): void {
    const state = item.state();
    if (button !== 0 || state === this.states.DISABLED) return;
    this.held.set(item, state);
    item.state.set(state === this.states.ACTIVE ? this.states.INACTIVE : this.states.ACTIVE);
    this.touchStartedEmitter.emit(item);
  }

  /** Reports a push. It is called right before `pressEnded`. */
  protected pushed(item: Item, isLong: boolean): void {
    if (!this.held.has(item) || item.state() === this.states.DISABLED) return;
    const push = { item, pushType: isLong ? KeypadPushType.LONG : KeypadPushType.SHORT };
    if (this.findsDoublePushes()) this.addToBurst(push);
    else this.onItemChange.emit(push);
  }

  protected pressEnded(item: Item): void {
    this.endPress(item, this.autoRelease() ? this.states.INACTIVE : item.state());
  }

  protected pressCancelled(item: Item): void {
    this.endPress(item, this.held.get(item)!);
  }

  /** Takes clicks of keyboards and screen readers, which come without a press: `detail` is 0. */
  protected clicked(item: Item, { detail }: MouseEvent): void {
    if (detail !== 0) return;
    this.pressStarted(item);
    this.pushed(item, false);
    this.pressEnded(item);
  }

  private endPress(item: Item, state: State): void {
    if (!this.held.delete(item)) return;
    if (item.state() !== this.states.DISABLED) item.state.set(state);
    if (this.autoRelease()) this.touchEndedEmitter.emit(item);
  }

  /** Of pushes that belong together, only the last is reported: a second short one as DOUBLE. */
  private addToBurst({ item, pushType }: KeyPush<Item>): void {
    if (this.burst && this.burst.push.item !== item) this.closeBurst();
    clearTimeout(this.burst?.timer);
    const hadShort = !!this.burst?.hasShort;
    const isShort = pushType === KeypadPushType.SHORT;
    this.burst = {
      push: { item, pushType: isShort && hadShort ? KeypadPushType.DOUBLE : pushType },
      hasShort: isShort || hadShort,
      timer: window.setTimeout(() => this.closeBurst(), BURST_PAUSE),
    };
  }

  private closeBurst(): void {
    const { push, timer } = this.burst!;
    clearTimeout(timer);
    this.burst = undefined;
    this.onItemChange.emit(push);
  }

  private find(row: number, column: number): Item | undefined {
    return this.items().find((item) => item.row === row && item.column === column);
  }
}
