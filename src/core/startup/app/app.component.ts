/*
 * Draws the frame of the app and switches it between the tabs, a loading screen and the notice of
 * a left login. The constructor loads the cached store data, sets up the helpers that run beside
 * the app and puts off the start itself until the first rendering. From then on `isHomeOpen$`
 * decides: an open home brings the tabs and registers them, a closed one takes them away. While
 * there are no tabs, the signal shared with `AppEpics` picks one of the other two screens.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TabbarComponent } from '@hb/base-ui/navigation';
import { ModalContainerComponent } from '@hb/base-ui/overlays';
import { TabbarRegistrationService } from '../../navigation/tabbar-registration.service';
import { DocumentService } from '../../storage/document.service';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { AppEpics } from '../app.epics';
import { IconEmbedComponent } from '../icon-embed/icon-embed.component';
import { LoadingScreenComponent } from '../loading-screen.component';
import { LoginLeftComponent } from '../login-left.component';
import { StartupService } from '../startup.service';
import { StoreStarterService } from '../store-starter.service';
import { followLogin } from './follow-login';
import { openAppLinks } from './open-app-links';
import { followPhoneEvents } from './phone-events';
import { showPushMessages } from './push-messages';
import { reloadHome } from './reload-home';
import { uploadGeofences } from './upload-geofences';

/** In ms: newer texts and icons are looked for only once the first screen is there. */
const DELAY_OF_NEWS = 1000;

/** The frame of the whole app: the tabs, as soon as there is a gateway, and the layer of dialogs. */
@Component({
  selector: 'hb-app',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconEmbedComponent,
    LoadingScreenComponent,
    LoginLeftComponent,
    ModalContainerComponent,
    TabbarComponent,
  ],
  template: `
    <hb-icon-embed />
    <hbb-modal-container />
    <!-- Out of reach as a whole while a dialog is open, also when a new login brings new tabs. -->
    <div>
      @if (!displayLoadingScreen()) {
        <hbb-tabbar />
      } @else if (isLoginLeft()) {
        <hb-login-left />
      } @else {
        <hb-loading-screen />
      }
    </div>
  `,
  styles: `
    hbb-tabbar {
      height: 100dvh;
    }
  `,
})
export class AppComponent {
  private readonly documentService = inject(DocumentService);
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly injector = inject(Injector);
  private readonly storeStarterService = inject(StoreStarterService);
  private readonly tabbarRegistrationService = inject(TabbarRegistrationService);

  /**
   * True from the beginning, so that no tabs are drawn before `isHomeOpen$` reports an open home.
   * `isLoginLeft` counts only while this is true.
   */
  protected readonly displayLoadingScreen = signal(true);
  protected readonly isLoginLeft = inject(AppEpics).isLoginLeft;
  /**
   * Undefined as long as the loading screen or the login notice is shown, because the tabbar is
   * drawn only in the first branch of the template.
   */
  private readonly tabbar = viewChild(TabbarComponent);

  constructor() {
    this.storeStarterService.loadCachedStoreData();
    const startupService = inject(StartupService);
    // It asks in dialogs, whose layer is drawn with the app.
    afterNextRender(() => startupService.initialize());
    // `takeUntilDestroyed` without an argument works only in an injection context, as does
    // `followLogin` below, which calls `inject`. Neither can move into a later callback as it is.
    startupService.isHomeOpen$
      .pipe(takeUntilDestroyed())
      .subscribe((isOpen) => (isOpen ? this.displayApp() : this.cleanupApp()));
    reloadHome();
    uploadGeofences();
    showPushMessages();
    followPhoneEvents();
    followLogin();
    openAppLinks();
  }

  private displayApp(): void {
    this.displayLoadingScreen.set(false);
    setTimeout(() => {
      void this.documentService.updateTranslation();
      this.illustrationLoader.downloadIllustrationPaths();
    }, DELAY_OF_NEWS);
    // The signal has only just been set, so the tabbar does not exist until the next rendering.
    // The injector is passed along because this method can be called by a later emission, outside
    // any injection context.
    afterNextRender(
      () => {
        const tabbar = this.tabbar();
        if (tabbar) this.tabbarRegistrationService.initializeTabbar(tabbar);
      },
      { injector: this.injector },
    );
  }

  /**
   * The tabbar is destroyed with its branch of the template, so its registration has to go too.
   * When the home opens again, `displayApp` registers the new instance.
   */
  private cleanupApp(): void {
    this.displayLoadingScreen.set(true);
    this.tabbarRegistrationService.cleanupTabbar();
  }
}
