/*
 * Shows the navigation in three forms: a tab bar with a stack in each tab, a transparent stack,
 * and one without a top bar. A sample screen lists rooms and pushes a further screen of its own
 * class when one is clicked, so a stack can grow without end. The tab pages push their first
 * screen themselves, while the page sets up the tabs and fills the stacks in its own template.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  OnInit,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  BaseView,
  NavigationComponent,
  NavigationHeadlessComponent,
  NavigationItem,
  TabbarComponent,
  TabPageBase,
  TabPageDescriptor,
  TopBarItem,
} from '@hb/base-ui/navigation';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-sample-screen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (room of rooms; track room) {
      <button type="button" (click)="open(room)">{{ room }}</button>
    }
  `,
  styles: `
    button {
      display: block;
      width: 100%;
      padding: 12px 16px;
      border-bottom: 1px solid var(--separator-color);
      text-align: left;
      outline-offset: -2px;
    }
  `,
})
class SampleScreenComponent extends BaseView {
  readonly title = input('Räume');
  readonly subTitle = input<string>();

  protected readonly rooms = ['Küche', 'Wohnzimmer', 'Bad', 'Flur', 'Schlafzimmer', 'Keller'];

  /**
   * The subtitle decides on the back button: a first screen has none and so gets no button, a
   * pushed one has "Erdgeschoss" and does. The fields back and add are declared further down,
   * which works because a computed signal runs only when it is read.
   */
  override readonly navigationItem = computed<NavigationItem>(() => ({
    showApplicationBar: true,
    title: this.title(),
    subTitle: this.subTitle(),
    topBarItemsLeft: this.subTitle() == null ? [] : [this.back],
    topBarItemsRight: [this.add],
  }));

  private readonly back: TopBarItem = {
    label: 'Zurück',
    componentType: SvgIconComponent,
    inputs: { id: 'chevron-backward' },
    handler: () => this.navigateBack(),
  };
  private readonly add: TopBarItem = { title: 'Neu', handler: () => this.open('Neuer Raum') };

  /**
   * Does nothing when the screen has no navigation controller.
   */
  protected open(title: string): void {
    void this.navigationController?.pushComponent(
      SampleScreenComponent,
      { title, subTitle: 'Erdgeschoss' },
      true,
    );
  }
}

@Component({
  selector: 'hb-sample-rooms-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
class RoomsPageComponent extends TabPageBase implements OnInit {
  readonly tabPage = signal<TabPageDescriptor>({ title: 'Räume', icon: '#place', disabled: false });

  /**
   * MenuPageComponent inherits this, so its stack starts with the same screen.
   */
  ngOnInit(): void {
    void this.navigationRef().pushComponent(SampleScreenComponent);
  }
}

@Component({
  selector: 'hb-sample-menu-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent],
  template: `<hbb-navigation />`,
})
class MenuPageComponent extends RoomsPageComponent {
  /**
   * Replaces only what the tab shows; the template is repeated above because a decorator's
   * template is not inherited.
   */
  override readonly tabPage = signal({ title: 'Menü', icon: '#menu', disabled: false });
}

@Component({
  selector: 'hb-navigation-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationComponent, NavigationHeadlessComponent, StateComponent, TabbarComponent],
  template: `
    <hb-gallery-state label="Tab bar, a stack in each tab, the third tab disabled">
      <hbb-tabbar />
    </hb-gallery-state>
    <hb-gallery-state label="Transparent">
      <hbb-navigation [isTransparent]="true" />
    </hb-gallery-state>
    <hb-gallery-state label="Without top bar">
      <hbb-navigation-headless />
    </hb-gallery-state>
  `,
  styles: `
    hbb-tabbar,
    hbb-navigation,
    hbb-navigation-headless {
      height: 480px;
    }
  `,
})
export class NavigationPage implements OnInit {
  private readonly tabbar = viewChild.required(TabbarComponent);
  /**
   * A view query doesn't look into the templates of child components, so the stacks inside the
   * tabs are not among these.
   */
  private readonly stacks = viewChildren(NavigationComponent);

  ngOnInit(): void {
    const tabbar = this.tabbar();
    tabbar.registerComponents([RoomsPageComponent, MenuPageComponent, MenuPageComponent]);
    // Tabs count from 0 in the order registered, so 2 is the second MenuPageComponent.
    tabbar.setTabDisabled(2, true);
    tabbar.setActiveTabPage(0);
    for (const stack of this.stacks()) void stack.pushComponent(SampleScreenComponent);
  }
}
