import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationService, OpenModals } from '@hb/base-ui/navigation';
import { type Dialog, DialogStackService } from '@hb/base-ui/overlays';

/**
 * A sheet that springs up from the bottom edge with whatever the screen puts into it. With `modal` it
 * is a dialog, and wants an `aria-label`.
 */
@Component({
  selector: 'hbc-action-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    tabindex: '-1',
    '[attr.role]': "isDialog() ? 'dialog' : null",
    '[attr.aria-modal]': 'isDialog() || null',
  },
  template: `
    <div
      #bar
      class="action-bar"
      data-test="animationContainer"
      [class.action-bar--visible]="visible()"
    >
      <ng-content />
      <div class="action-bar__white-ground"></div>
    </div>
    @if (modal()) {
      <button
        type="button"
        class="action-bar__background"
        tabindex="-1"
        aria-hidden="true"
        data-way-out
        [class.action-bar__background--visible]="visible()"
        (click)="overlayClicked()"
      ></button>
    }
  `,
  styleUrl: './action-bar.component.scss',
})
export class ActionBarComponent {
  readonly visibleInput = input(false, { alias: 'visible' });
  /** Lays a layer over the screen behind the bar. */
  readonly modal = input(false, { transform: booleanAttribute });
  /** A tap beside the bar closes it, and so do the escape key and the back action. */
  readonly overlayExit = input(false, { transform: booleanAttribute });
  /** The user closed the bar. The screen must set its own `visible` to false. */
  readonly onHide = output<void>();

  protected readonly visible = linkedSignal(this.visibleInput);
  protected readonly isDialog = computed(() => this.visible() && this.modal());

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dialogStack = inject(DialogStackService);
  private readonly openModals = inject(OpenModals);
  private readonly bar = viewChild.required<ElementRef<HTMLElement>>('bar');
  private dialog?: Dialog;

  constructor() {
    inject(NavigationService)
      .goBackStream.pipe(takeUntilDestroyed())
      .subscribe(() => this.openModals.top() === this.host && this.overlayClicked());
    afterRenderEffect((onCleanup) => {
      if (!this.isDialog()) return;
      // The dialog ends while the bar is not drawn: then another page covers the screen, and has to
      // react.
      const observer = new ResizeObserver(([{ contentRect }]) => {
        if (contentRect.height) this.openDialog();
        else this.closeDialog();
      });
      observer.observe(this.bar().nativeElement);
      onCleanup(() => {
        observer.disconnect();
        this.closeDialog();
      });
    });
  }

  protected overlayClicked(): void {
    if (!this.isDialog() || !this.overlayExit()) return;
    this.visible.set(false);
    this.onHide.emit();
  }

  private openDialog(): void {
    if (this.dialog) return;
    this.dialog = this.dialogStack.open(this.host);
    this.dialogStack.takeFocus(this.dialog);
  }

  private closeDialog(): void {
    if (this.dialog) this.dialogStack.close(this.dialog);
    this.dialog = undefined;
  }
}
