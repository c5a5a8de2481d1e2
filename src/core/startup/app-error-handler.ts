import { ApplicationRef, ErrorHandler, inject, Injectable, Injector } from '@angular/core';

const SHORTEST_PAUSE_MS = 1000;

/**
 * Reports what nobody has caught. A template that throws while it is drawn leaves all that comes
 * after it blank, so there is one more drawing, which skips it.
 */
@Injectable()
export class AppErrorHandler extends ErrorHandler {
  private readonly injector = inject(Injector);
  private isDrawing = false;

  override handleError(error: unknown): void {
    super.handleError(error);
    if (this.isDrawing) return;
    this.isDrawing = true;
    setTimeout(() => this.injector.get(ApplicationRef).tick());
    setTimeout(() => (this.isDrawing = false), SHORTEST_PAUSE_MS);
  }
}
