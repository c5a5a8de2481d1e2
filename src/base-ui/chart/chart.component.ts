/*
 * Draws chart data on a canvas through the view that `Charts` returns for it. Data and colours are
 * both signals, and the effect reads both, so a change of either draws the chart again. The view
 * is created on init and has to be destroyed with the component.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { type ChartColors, type ChartData, Charts, type ChartView } from '@hb/platform';

/** A chart in the app's colours, as high as the page makes it. It follows its data. */
@Component({
  selector: 'hbb-chart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<canvas #canvas role="img" [attr.aria-label]="data().name"></canvas>`,
  styles: `
    :host {
      display: block;
      position: relative;
      min-width: 0;
    }

    // Outside the flow, or the canvas would keep the page from making the chart smaller.
    canvas {
      position: absolute;
    }
  `,
})
export class ChartComponent implements OnInit, OnDestroy {
  private readonly charts = inject(Charts);
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  readonly data = input.required<ChartData>();

  private readonly colors = signal(readColors());
  private readonly themeChanges = new MutationObserver(() => this.colors.set(readColors()));
  /**
   * Unset until `ngOnInit`. The effect in the constructor can use it because Angular runs effects
   * later, with change detection.
   */
  private view!: ChartView;

  constructor() {
    effect(() => this.view.draw(this.data(), this.colors()));
  }

  ngOnInit(): void {
    this.view = this.charts.show(this.canvas().nativeElement);
    // Only a change of the class reads the colours again. New values of the properties alone go
    // unnoticed until then.
    this.themeChanges.observe(document.body, { attributeFilter: ['class'] });
  }

  ngOnDestroy(): void {
    // The body outlives the component, so the observer would otherwise go on reading colours for a
    // chart that is gone.
    this.themeChanges.disconnect();
    this.view.destroy();
  }
}

/** The colours are read from the body, whose class chooses the theme. */
function readColors(): ChartColors {
  const styles = getComputedStyle(document.body);
  // The value of a custom property can keep the white space around it, which is cut off here.
  const color = (name: string) => styles.getPropertyValue(name).trim();
  return {
    values: color('--brand-color-primary'),
    area: color('--brand-color-primary-transparent'),
    text: color('--font-color-secondary'),
    lines: color('--separator-color'),
  };
}
