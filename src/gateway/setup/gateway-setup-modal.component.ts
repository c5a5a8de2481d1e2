import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  OnInit,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationComponent, NavigationService } from '@hb/base-ui/navigation';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { closeLoginView, EventListenerService, IconEmbedComponent } from '@hb/core/startup';
import { DocumentService } from '@hb/core/storage';
import type { UserGateway } from '@hb/core/store';
import { GatewaySetupPlugInComponent } from './gateway-setup-plug-in.component';
import { GatewaySetupScanInputComponent } from './gateway-setup-scan-input.component';

/**
 * Finds the gateway of a user who has none, or of a new customer, who then gets an account. For these
 * it is also a page of its own, where nothing else of the app is there.
 */
@Component({
  selector: 'hb-gateway-setup-modal-component',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconEmbedComponent, NavigationComponent],
  template: `
    @if (!onFinishHandler) {
      <hb-icon-embed [calledBeforeLogin]="true" />
    }
    <hbb-navigation [attr.role]="onFinishHandler ? null : 'main'" />
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0;
      background: var(--surface-color);
    }
  `,
})
export class GatewaySetupModalComponent extends ModalViewBase implements OnInit {
  private readonly documentService = inject(DocumentService);
  private readonly navigationService = inject(NavigationService);
  private readonly backButton$ = inject(EventListenerService)
    .onBackButton()
    .pipe(takeUntilDestroyed());
  private readonly gatewaySetupNavigation = viewChild.required(NavigationComponent);

  /** False for a user who is logged in and only lacks the gateway. */
  readonly isUserRegistrationSetup = input(true);
  /** Closes the dialog. Absent where the setup is a page of its own. */
  onFinishHandler?: (gateway?: UserGateway) => void;

  constructor() {
    super();
    closeLoginView();
  }

  ngOnInit(): void {
    const { onFinishHandler } = this;
    if (!onFinishHandler) this.backButton$.subscribe(() => this.navigationService.goBack());
    if (this.isUserRegistrationSetup()) {
      void this.documentService.updateTranslation();
      void this.gatewaySetupNavigation().pushComponent(GatewaySetupPlugInComponent, {
        onFinishHandler,
      });
    } else {
      const isUserRegistrationSetup = false;
      void this.gatewaySetupNavigation().pushComponent(GatewaySetupScanInputComponent, {
        onFinishHandler,
        isUserRegistrationSetup,
      });
    }
  }
}
