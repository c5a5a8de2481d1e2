import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ProgressbarComponent } from '@hb/controls';
import { type Drawing, IllustrationLoaderService } from '../../storage/illustration-loader.service';

/**
 * What a page of a wizard looks like: a picture, a title, a text, whatever else stands in this
 * element, and below it a bar of `hb-step-button`s. Texts are translation keys, or texts, and may
 * hold markup. The enter key of a field presses the main button. With `isCard` the page is the card
 * of a dialog.
 */
@Component({
  selector: 'hb-step-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, ProgressbarComponent, TranslateIfKeyPipe],
  templateUrl: './step-page.component.html',
  styleUrl: './step-page.component.scss',
  host: {
    '[class.hb-step-page--card]': 'isCard()',
    '[class.hb-step-page--long]': 'isLong()',
    '(submit)': 'fieldFinished.emit()',
  },
})
export class StepPageComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  /** The id of an illustration, still or animated. For another drawing use the attribute `picture`. */
  readonly illustration = input('');
  readonly illustrationLabel = input('illustration');
  /** The size of an animated illustration, in px. */
  readonly animationSize = input(160);
  readonly heading = input('');
  /** A line below the heading, such as a date. */
  readonly subheading = input('');
  readonly description = input('');
  /** What has gone wrong, below the description. The user can correct the first field at once. */
  readonly notice = input<string | null>('');
  /** Draws the heading and the buttons in the colour of errors. */
  readonly isWarning = input(false);
  /** The share of the wizard that is done, from 0 to 1. */
  readonly progress = input<number | null>(null);
  /** While a request runs: locks the buttons, and the one that was pressed shows a spinner. */
  readonly isBusy = input(false);
  /** For forms: the buttons follow the fields, in place of a bar that takes room from them. */
  readonly isLong = input(false, { transform: booleanAttribute });

  /** Draws the page as a card in the middle of the screen, over the app, as high as its content. */
  readonly isCard = input(false, { transform: booleanAttribute });
  /** Puts the buttons of a card side by side, for a choice such as "Cancel" or "Delete". */
  readonly hasButtonRow = input(false, { transform: booleanAttribute });

  /** The user has ended the writing in a field with the enter key. */
  readonly fieldFinished = output<void>();

  /** The button that began what the page is busy with. */
  readonly lastPressed = signal<unknown>(null);

  protected readonly drawing = toSignal(
    toObservable(this.illustration).pipe(
      switchMap((id) => (id ? this.illustrationLoader.loadDrawing(id) : of<Drawing>({}))),
    ),
  );

  constructor() {
    effect(() => {
      if (this.notice()) this.focusField();
    });
  }

  /** Puts the focus into the first text field, for when what the user has typed may be wrong. */
  focusField(): void {
    // Until the page is drawn anew, its fields may still be locked.
    afterNextRender(() => this.host.querySelector<HTMLElement>(':read-write')?.focus(), {
      injector: this.injector,
    });
  }
}
