/*
 * Provides the place in the page where the modal service inserts its modals. It registers its
 * anchor when it initialises and withdraws it at its end, while the shared count of open modals
 * shows or hides the layer.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  OnDestroy,
  OnInit,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { OpenModals } from '@hb/base-ui/navigation';
import { ModalService } from './modal.service';

/** The layer over the whole app in which modals open. The root page has one. */
@Component({
  selector: 'hbb-modal-container',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      class="hbb-modal-container"
      [class.visible]="activeInstances() > 0"
      [hidden]="activeInstances() === 0"
    >
      <ng-container #modalcontainer />
    </div>
  `,
  styles: `
    .hbb-modal-container {
      position: fixed;
      inset: 0;
      overflow: hidden;
      z-index: var(--hbb-modal-container-z-index);
    }

    .visible {
      display: flex;
      align-items: center;
    }

    // All that lies below the modal on top is dimmed, other modals too. One that fills the window
    // has a background of its own, which wins.
    ::ng-deep :where(.hbb-modal-container > :not([inert])) {
      background: var(--gradient);
    }
  `,
})
export class ModalContainerComponent implements OnInit, OnDestroy {
  protected readonly activeInstances = inject(OpenModals).count;
  private readonly modalService = inject(ModalService);
  private readonly anchor = viewChild.required('modalcontainer', { read: ViewContainerRef });

  ngOnInit(): void {
    // The anchor stands outside any condition in the template, so the query already has its result
    // here. Until this call, opening a modal throws.
    this.modalService.registerViewContainerRef(this.anchor());
  }

  ngOnDestroy(): void {
    // Passes its own anchor, because the service forgets the container only if it is still the
    // registered one.
    this.modalService.withdrawViewContainerRef(this.anchor());
  }
}
