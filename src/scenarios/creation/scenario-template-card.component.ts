/*
 * Presents one scenario template as a card with a picture, an icon, texts and a button. The
 * template input starts the download of the picture's data, and the animation enters the page once
 * that data is there and the parent has set isDrawn. From then on, an effect tells the animation
 * whether its card is the current one. The card creates no scenario itself: it reports the tap,
 * and the parent does the rest.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { ButtonComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import type { ScenarioTemplate } from '@hb/scenarios/data';
import { CoinIconComponent } from '@hb/things';

/** What a template is good for. Its picture moves only while the card is in view. */
@Component({
  selector: 'hb-scenario-template-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, ButtonComponent, CoinIconComponent, TranslatePipe],
  template: `
    <div class="template-card__picture">
      @if (isDrawn() && animationData(); as data) {
        <hbb-animated-icon [animationData]="data" [height]="160" [loop]="true" />
      }
      <hb-coin-icon size="small" [color]="template().color" [iconId]="template().iconId" />
    </div>
    <h2>{{ template().label | translate }}</h2>
    <p>{{ template().description | translate }}</p>
    <hbc-button
      shape="hbc-button--large"
      theme="hbc-button--filled-primary"
      [label]="'SCENARIO.CREATE' | translate"
      (buttonClicked)="onCreate.emit()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      height: 100%;
      padding: 16px;
      text-align: center;
    }

    .template-card__picture {
      position: relative;
      flex: none;
      height: 160px;
    }

    hb-coin-icon {
      position: absolute;
      top: 0;
      left: 0;
    }

    p {
      flex: 1;
      overflow-y: auto;
      touch-action: pan-y;
      color: var(--font-color-secondary);
    }

    // A phone on its side.
    @media (height <= 450px) {
      :host {
        display: grid;
        grid-template: auto 1fr auto / 1fr 1fr;
        gap: 8px 16px;
      }

      .template-card__picture {
        grid-row: 1 / -1;
      }
    }
  `,
})
export class ScenarioTemplateCardComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  readonly template = input.required<ScenarioTemplate>();
  /**
   * Decides whether the picture moves, whereas isDrawn decides whether it exists at all. A
   * neighbour of the card in view is drawn but not current.
   */
  readonly isCurrent = input(false);
  /** Whether the picture is drawn. Only cards in view and their neighbours need it. */
  readonly isDrawn = input(false);
  readonly onCreate = output<void>();

  /**
   * Undefined until the data has come, which keeps the animation out of the template. If the
   * template input changes, switchMap drops the download that is still running. The download does
   * not wait for isDrawn: that input holds back only the drawing.
   */
  protected readonly animationData = toSignal(
    toObservable(this.template).pipe(
      switchMap(({ mainImagePath }) =>
        this.illustrationLoader.downloadIllustrationById<object>(mainImagePath),
      ),
    ),
  );
  /**
   * Undefined as long as the block in the template is closed, so it comes and goes with isDrawn.
   */
  private readonly animation = viewChild(AnimatedIconComponent);

  constructor() {
    // Runs when the animation appears as well as when isCurrent changes. A card that became
    // current before its picture was drawn therefore still gets it started.
    effect(() => this.animation()?.playAnimationWhenLoaded(this.isCurrent()));
  }
}
