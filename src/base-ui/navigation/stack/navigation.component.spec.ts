/*
 * Drives a stack with real elements, focus and animations, and checks which screens remain, which
 * of them show and what they are told. Each test starts with `createStack`, which pushes its
 * screens one after the other and then empties the shared `events`, so that the list holds just
 * what the test itself causes. Many tests hold on to the promise of a push or pop and look at the
 * stack before awaiting it, because both do their first steps synchronously and the rest after the
 * animation.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BaseView } from '../base-view';
import { NavigationItem } from '../navigation-item';
import { NavigationService } from '../navigation.service';
import { OpenModals } from '../open-modals';
import { VIEW } from '../view-token';
import { NavigationComponent } from './navigation.component';

/** What happened to the screens, in order. */
let events: string[] = [];

/**
 * Writes its hooks into `events` under its own name. The tall block gives it something to scroll,
 * and the call inside that block counts how often the template is drawn.
 */
@Component({
  selector: 'hbb-test-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<p>{{ count() }} on {{ name() }}</p>
    <button>Open</button>
    <div style="height: 5000px">{{ recordDrawing() }}</div>`,
})
class TestScreenComponent extends BaseView implements OnInit {
  readonly name = input.required<string>();
  readonly count = signal(0);
  readonly view = inject(VIEW);
  readonly handler = vi.fn();
  onClose?: () => void;

  /**
   * Has to stand below `handler`, which its initialiser reads.
   */
  override readonly navigationItem = signal<NavigationItem>({
    showApplicationBar: true,
    title: 'untitled',
    topBarItemsRight: [{ title: 'Save', handler: this.handler }],
  });
  /**
   * A plain field, because a signal must not be written while a template is being drawn.
   */
  drawings = 0;

  ngOnInit(): void {
    // A required input cannot be read in the constructor, so the name is first used here; until
    // then the title is `untitled`.
    events.push(`${this.name()} init`);
    this.navigationItem.update((item) => ({ ...item, title: this.name() }));
  }

  override onViewAppearStarts(): void {
    super.onViewAppearStarts();
    events.push(`${this.name()} appearStarts`);
  }

  override onViewAppears(): void {
    super.onViewAppears();
    events.push(`${this.name()} appears`);
  }

  override onViewDisappearStarts(): void {
    super.onViewDisappearStarts();
    events.push(`${this.name()} disappearStarts`);
  }

  override onViewDisappears(): void {
    super.onViewDisappears();
    events.push(`${this.name()} disappears`);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    events.push(`${this.name()} destroyed`);
  }

  protected recordDrawing(): string {
    this.drawings++;
    return '';
  }
}

/**
 * Throws while it is created, which is before `push` adds an entry or counts a running navigation.
 */
class FaultyScreenComponent extends BaseView {
  constructor() {
    super();
    throw new Error('faulty');
  }
}

describe('NavigationComponent', () => {
  async function createStack(...names: string[]) {
    const fixture = TestBed.createComponent(NavigationComponent);
    const element: HTMLElement = fixture.nativeElement;
    element.style.height = '400px';
    const stack = fixture.componentInstance;
    const push = (name: string, animated = false) =>
      stack.pushComponent(TestScreenComponent, { name }, animated);
    const screens: TestScreenComponent[] = [];
    // Each push is awaited before the next, so the screens below the last one are already covered
    // and hidden when the test begins.
    for (const name of names) screens.push(await push(name));
    await fixture.whenStable();
    events = [];
    return {
      fixture,
      stack,
      push,
      screens,
      title: () => element.querySelector('h1')?.textContent,
      // `offsetParent` is null for an element that is not rendered, which filters out the hidden
      // screens. A result such as `7 on first` also tells which count was last drawn.
      shownScreens: () =>
        [...element.querySelectorAll<HTMLElement>('hbb-test-screen')]
          .filter((screen) => screen.offsetParent)
          .map((screen) => screen.querySelector('p')?.textContent),
      names: () => stack.viewStack().map((screen) => (screen as TestScreenComponent).name()),
    };
  }
  const currentView = () => TestBed.inject(NavigationService).currentView();

  // `releaseFocus` remembers the button because it is not an editable field; a text field would
  // not get the focus back.
  it('has the focus where it was, once the screen above is gone', async () => {
    const { stack, push, screens } = await createStack('first');
    const opener = screens[0].elementRef.nativeElement.querySelector('button')!;
    opener.focus();
    const second = await push('second');
    second.elementRef.nativeElement.querySelector('button')!.focus();
    await stack.popComponent();
    expect(document.activeElement).toBe(opener);
  });

  it('cannot be used where it slides, nor what lies below', async () => {
    const { stack, push, screens } = await createStack('first');
    // The blur comes first, or a button that still had the focus from before would pass for
    // usable. Focusing an element that cannot take the focus changes nothing.
    const canUse = (screen: TestScreenComponent) => {
      const button = screen.elementRef.nativeElement.querySelector('button')!;
      button.blur();
      button.focus();
      return document.activeElement === button;
    };
    // Not awaited: the push has locked the screen below by the time the call returns, so the next
    // line already sees it.
    const pushed = push('second', true);
    expect(canUse(screens[0])).toBe(false);
    const second = await pushed;
    expect(canUse(second)).toBe(true);
    const popped = stack.popComponent(true);
    expect(canUse(second)).toBe(false);
    // The screen below is shown at once but stays locked until the other one has been removed, so
    // neither can be used in between.
    expect(canUse(screens[0])).toBe(false);
    await popped;
    expect(canUse(screens[0])).toBe(true);
  });

  it('takes no tap while it slides into view', async () => {
    const { stack, push } = await createStack('first');
    const pushed = push('second', true);
    const { nativeElement } = stack.peekViewStack()!.elementRef;
    const [slide] = nativeElement.getAnimations();
    // Puts the slide at a fixed moment by hand, so that the button's position does not depend on
    // how fast the test runs.
    slide.currentTime = 299;
    const { left, top } = nativeElement.querySelector('button')!.getBoundingClientRect();
    // `elementFromPoint` passes over elements with `pointer-events: none`, which the button
    // inherits from its screen until `slideIntoView` takes the style away.
    const isTappable = () => nativeElement.contains(document.elementFromPoint(left + 5, top + 5));
    expect(isTappable()).toBe(false);
    await pushed;
    expect(isTappable()).toBe(true);
  });

  it('tells both screens of a push, and the new one before it initialises', async () => {
    const { fixture, push, shownScreens, title } = await createStack('first');
    const second = await push('second');
    // The inputs are set before the first hook, so the name is known in `second appearStarts`,
    // although `ngOnInit` has to wait for the first drawing. The last two entries come once the
    // navigation has ended.
    expect(events).toEqual([
      'second appearStarts',
      'first disappearStarts',
      'second init',
      'second appears',
      'first disappears',
    ]);
    await fixture.whenStable();
    expect(shownScreens()).toEqual(['0 on second']);
    expect(title()).toBe('second');
    expect(currentView()).toBe(second);
  });

  it('fades the title out and in again during an animated push', async () => {
    const { stack, push, title } = await createStack('first');
    const start = performance.now();
    const pushed = push('second', true);
    expect(stack.animationInProgress()).toBe(true);
    // `shownItem` changes only after the fade-out, so the old title stays for now.
    expect(title()).toBe('first');
    await pushed;
    // `changeTopBar` awaits the two fades in turn, so their durations add up, and the push
    // resolves no sooner than that.
    expect(performance.now() - start).toBeGreaterThan(550);
    expect(title()).toBe('second');
    expect(stack.animationInProgress()).toBe(false);
  });

  it('leaves a covered screen alone and brings it up to date before it shows again', async () => {
    const { fixture, stack, push, screens, shownScreens } = await createStack('first');
    const [first] = screens;
    first.elementRef.nativeElement.scrollTop = 1000;
    await push('second');
    // Read after the push, so that drawings up to then do not count; the new value of `count` must
    // not add one while the screen is covered.
    const { drawings } = first;
    first.count.set(7);
    await fixture.whenStable();
    expect(first.drawings).toBe(drawings);

    const popped = stack.popComponent(true);
    // The pop has only begun: `first` is already drawn with its new count, while `second` is still
    // sliding out and so shows as well.
    expect(shownScreens()).toEqual(['7 on first', '0 on second']);
    expect(first.elementRef.nativeElement.scrollTop).toBe(1000);
    await popped;
  });

  it('tells both screens of a pop', async () => {
    const { stack, title } = await createStack('first', 'second');
    await stack.popComponent(true);
    // The removal is part of what `pop` awaits, hence `second destroyed` precedes `first appears`.
    // The last hook is called on the instance after its view is gone, and can still read the name.
    expect(events).toEqual([
      'second disappearStarts',
      'first appearStarts',
      'second destroyed',
      'first appears',
      'second disappears',
    ]);
    expect(title()).toBe('first');
  });

  it('removes one screen for each of two quick pops, but never the root', async () => {
    const { stack, shownScreens, names } = await createStack('root', 'second', 'third');
    // Each pop takes its entry off the stack before it waits, so the first call removes `third`
    // and the second already finds `second` on top.
    const pops = [stack.popComponent(true), stack.popComponent(true)];
    // Only `root` is left by now, so this pop is refused. Its promise never settles and must not
    // be awaited.
    void stack.popComponent(true);
    await Promise.all(pops);
    expect(names()).toEqual(['root']);
    expect(shownScreens()).toEqual(['0 on root']);
    expect(events.filter((event) => event.endsWith('destroyed'))).toHaveLength(2);
    expect(stack.animationInProgress()).toBe(false);
  });

  it('shows the right screen when a push is taken back while it runs', async () => {
    const { stack, push, shownScreens, title } = await createStack('first');
    // The pop takes `second` off while the push still waits. When the push resumes, `second` is
    // not on top and `first` is not covered, so it neither reports `second` as appeared nor hides
    // `first`.
    await Promise.all([push('second', true), stack.popComponent(true)]);
    expect(shownScreens()).toEqual(['0 on first']);
    expect(title()).toBe('first');
    // The last event is `second disappears`, which `pop` tells after `first appears`.
    expect(events.at(-2)).toBe('first appears');
  });

  it('empties only by force, and then keeps its title', async () => {
    const { fixture, stack, title } = await createStack('root');
    await stack.popComponent(false, true);
    await fixture.whenStable();
    expect(stack.viewStack()).toEqual([]);
    // With no top screen, `showTopItem` leaves the item as it was.
    expect(title()).toBe('root');
  });

  // Only the removal of the top screen, at position 2, uncovers another one. At 0 and 1 `third`
  // stays on top, so no screen is told that it appears.
  it.each([
    { position: 0, left: ['second', 'third'], told: [] },
    { position: 1, left: ['first', 'third'], told: [] },
    { position: 2, left: ['first', 'second'], told: ['second appearStarts', 'second appears'] },
  ])('removes the screen at position $position', async ({ position, left, told }) => {
    const { fixture, stack, names, title, shownScreens } = await createStack(
      'first',
      'second',
      'third',
    );
    expect(stack.deleteComponentById(position)).toBe(true);
    await fixture.whenStable();
    expect(names()).toEqual(left);
    // The space before `appear` keeps out `disappearStarts` and `disappears`, which contain the
    // same letters.
    expect(events.filter((event) => event.includes(' appear'))).toEqual(told);
    expect(title()).toBe(left[1]);
    expect(shownScreens()).toEqual([`0 on ${left[1]}`]);
    expect(currentView()).toBe(stack.peekViewStack());
  });

  it('shows the screen below again when the top one is removed while it slides in', async () => {
    const { stack, push, screens, shownScreens } = await createStack('first');
    const pushed = push('second', true);
    stack.deleteComponentById(1);
    expect(currentView()).toBe(screens[0]);
    // The push still runs to its end after the deletion. It must not hide `first` then, which
    // `isCovered` prevents because `first` is now on top.
    await pushed;
    expect(shownScreens()).toEqual(['0 on first']);
    expect(screens[0].visible()).toBe(true);
  });

  it('closes just the screen whose work has ended, on top or covered', async () => {
    const { stack, screens, names } = await createStack('home', 'rooms', 'kitchen');
    screens[1].closePage();
    expect(names()).toEqual(['home', 'kitchen']);
    screens[2].closePage();
    // Closing the same screen twice must not cost the stack another one.
    screens[2].closePage();
    expect(names()).toEqual(['home']);
    // The names are right as soon as the pop starts; waiting lets it finish within this test.
    await vi.waitUntil(() => !stack.animationInProgress());
  });

  it('closes a choice with the screen that it was for', async () => {
    const { stack, screens, names } = await createStack('home', 'kitchen', 'colours');
    Object.assign(screens[2], { isChoiceForScreenBelow: true });
    // `kitchen` is covered here, and closing it takes `colours` along, unlike the covered `rooms`
    // in the test before, whose upper neighbour stays.
    screens[1].closePage();
    expect(names()).toEqual(['home']);
    await vi.waitUntil(() => !stack.animationInProgress());
  });

  it('leaves the current view to another stack when it loses a screen out of sight', async () => {
    const { stack, screens } = await createStack('first', 'second');
    screens[1].onViewDisappears();
    const { screens: others } = await createStack('other');
    stack.deleteComponent(screens[1]);
    expect(currentView()).toBe(others[0]);
  });

  it('stays usable after a push that fails', async () => {
    const { stack, push, names } = await createStack('first');
    // The failure is logged and the promise stays open, so awaiting it would hang the test.
    void stack.pushComponent(FaultyScreenComponent, null, true);
    await push('second');
    expect(names()).toEqual(['first', 'second']);
    expect(stack.animationInProgress()).toBe(false);
  });

  it('gives every screen a view of its own to belong to', async () => {
    const { screens } = await createStack('first', 'second');
    expect(screens[0].view).not.toBe(screens[1].view);
  });

  it('runs the entries of the top bar, but not during an animation', async () => {
    const { fixture, push, screens } = await createStack('first');
    // The first button in document order is `Save` in the top bar, not `Open` in the screen.
    const tapSave = () => fixture.nativeElement.querySelector('button').click();
    tapSave();
    expect(screens[0].handler).toHaveBeenCalledOnce();
    void push('second', true);
    // The bar still shows the item of `first` at this point, so the tap would reach the same
    // handler if the running navigation did not block it.
    tapSave();
    expect(screens[0].handler).toHaveBeenCalledOnce();
  });

  it('tells nobody anything after its own end', async () => {
    const { fixture, push } = await createStack('first');
    const pushed = push('second', true);
    fixture.destroy();
    // Emptied after the destruction, which itself records events. The push then resumes on a stack
    // without entries, where no screen counts as shown or covered.
    events = [];
    await pushed;
    expect(events).toEqual([]);
  });

  describe('back action', () => {
    it('goes back one screen, even when one press arrives twice', async () => {
      const { names } = await createStack('first', 'second', 'third');
      TestBed.inject(NavigationService).goBack(false);
      // Lets only a microtask pass. The pop also waits for a timer through `nextTurn`, so it still
      // counts as running when the second press arrives.
      await Promise.resolve();
      TestBed.inject(NavigationService).goBack(false);
      expect(names()).toEqual(['first', 'second']);
    });

    // `left: 1` means that the back action removed a screen. That takes a screen that allows it
    // and ignores dialogs, and a dialog that contains the screen; one inside the screen stops the
    // action even with `backIgnoresModals` set.
    it.each([
      { backAllowed: false, backIgnoresModals: true, dialog: 'none', left: 2 },
      { backAllowed: true, backIgnoresModals: false, dialog: 'around the screen', left: 2 },
      { backAllowed: true, backIgnoresModals: true, dialog: 'around the screen', left: 1 },
      { backAllowed: true, backIgnoresModals: true, dialog: 'on the screen', left: 2 },
    ])('respects the screen and the dialog on top: %o', async ({ left, dialog, ...flags }) => {
      const { stack, screens } = await createStack('first', 'second');
      const requests = vi.fn();
      TestBed.inject(NavigationService).goBackStream.subscribe(requests);
      const screen = screens[1].elementRef.nativeElement;
      const dialogs = new Map([
        ['around the screen', screen.parentElement!],
        ['on the screen', screen.appendChild(document.createElement('div'))],
      ]);
      // `none` is no key of the map, so it gives undefined and the list of dialogs stays empty.
      const element = dialogs.get(dialog);
      TestBed.inject(OpenModals).dialogs.set(element ? [element] : []);
      screens[1].backAllowed.set(flags.backAllowed);
      screens[1].backIgnoresModals.set(flags.backIgnoresModals);
      TestBed.inject(NavigationService).goBack();
      expect(stack.viewStack()).toHaveLength(left);
      // The request is announced in each case, also when the screen stays.
      expect(requests).toHaveBeenCalledOnce();
    });
  });
});
