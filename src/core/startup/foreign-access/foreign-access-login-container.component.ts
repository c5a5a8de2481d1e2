import { ChangeDetectionStrategy, Component, inject, OnInit, viewChild } from '@angular/core';
import { NavigationComponent } from '@hb/base-ui/navigation';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { DocumentService } from '../../storage/document.service';
import { IconEmbedComponent } from '../icon-embed/icon-embed.component';
import { ForeignAccessLoginComponent } from './foreign-access-login.component';

/** Fills the screen with the support login, as a dialog or as a page of its own. */
@Component({
  selector: 'hb-foreign-access-login-container-component',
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
    }
  `,
})
export class ForeignAccessLoginContainerComponent extends ModalViewBase implements OnInit {
  private readonly documentService = inject(DocumentService);
  private readonly navigation = viewChild.required(NavigationComponent);

  onFinishHandler?: () => void;

  ngOnInit(): void {
    void this.documentService.updateTranslation();
    const { onFinishHandler } = this;
    void this.navigation().pushComponent(ForeignAccessLoginComponent, { onFinishHandler });
  }
}
