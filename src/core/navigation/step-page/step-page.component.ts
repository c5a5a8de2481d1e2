import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  inject,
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
 * What a page of a wizard looks like: a picture, a title, a text, whatever else stands in this element,
 * and below it a bar of `hb-step-button`s. Texts are translation keys, or texts, and may hold markup.
 * The enter key of a field presses the main one. With `isCard` it is the card of a dialog instead.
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
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  /** The id of an illustration, still or animated. For another drawing use the attribute `picture`. */
  readonly illustration = input('');
  readonly illustrationLabel = input('illustration');
  /** Of an animation, in px. */
  readonly animationSize = input(160);
  readonly heading = input('');
  /** What the heading is about, such as a date. */
  readonly subheading = input('');
  readonly description = input('');
  /** What has gone wrong, below the description. */
  readonly notice = input<string | null>('');
  /** Draws the heading and the buttons in the colour of errors. */
  readonly isWarning = input(false);
  /** The share of the wizard that is done, from 0 to 1. */
  readonly progress = input<number | null>(null);
  /** While a request runs: locks the buttons, and the one that was pressed shows a spinner. */
  readonly isBusy = input(false);
  /** For forms: the buttons follow at the end, in place of a bar that takes room from the fields. */
  readonly isLong = input(false, { transform: booleanAttribute });

  /** Stands in the middle, over the app, and is as high as what it holds. */
  readonly isCard = input(false, { transform: booleanAttribute });
  /** On a card, for the choice between leaving things as they are and the one that it is about. */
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
}
