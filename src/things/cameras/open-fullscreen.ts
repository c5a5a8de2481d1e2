import { DestroyRef, inject, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Bindings } from '@hb/base-ui/navigation';
import { ModalService } from '@hb/base-ui/overlays';
import { CameraFullscreenModalComponent } from './fullscreen-modal.component';

/** Opens a camera's view over the whole window, until the user closes it or the one below goes. */
export function injectFullscreen(): (view: Type<unknown>, inputs: Bindings) => void {
  const modalService = inject(ModalService);
  const destroyRef = inject(DestroyRef);
  return (view, inputs) =>
    modalService
      .ask<void>(CameraFullscreenModalComponent, (closeModal) => ({
        view,
        viewInputs: { ...inputs, isFullscreen: true },
        closeModal,
      }))
      .pipe(takeUntilDestroyed(destroyRef))
      .subscribe();
}
