import { Injectable } from '@angular/core';
import type { ChartColors, ChartData, ChartView } from './chart-data';

/** Draws charts. The library behind it comes with the first one. */
@Injectable({ providedIn: 'root', useFactory: () => new BrowserCharts() })
export abstract class Charts {
  /** Fills the element around the canvas. */
  abstract show(canvas: HTMLCanvasElement): ChartView;
}

class BrowserCharts extends Charts {
  show(canvas: HTMLCanvasElement): ChartView {
    return new LazyChart(canvas);
  }
}

/** Keeps its calls until the library is there. */
class LazyChart implements ChartView {
  private readonly view = import('./chart-js-view').then(({ ChartJsView }) =>
    this.isDestroyed ? undefined : new ChartJsView(this.canvas),
  );
  private isDestroyed = false;

  constructor(private readonly canvas: HTMLCanvasElement) {}

  draw(data: ChartData, colors: ChartColors): void {
    void this.view.then((view) => view?.draw(data, colors));
  }

  destroy(): void {
    this.isDestroyed = true;
    void this.view.then((view) => view?.destroy());
  }
}

/** For specs: remembers what is shown. */
export class FakeCharts extends Charts {
  /** Of the chart that was drawn last. */
  data?: ChartData;

  show(): ChartView {
    return { draw: (data) => (this.data = data), destroy: () => (this.data = undefined) };
  }
}
