import { Injectable } from '@angular/core';
import { loadCode } from '../load-code';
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

/** Keeps the calls until the library is loaded. */
class LazyChart implements ChartView {
  private view?: Promise<ChartView | undefined>;
  private isDestroyed = false;

  constructor(private readonly canvas: HTMLCanvasElement) {}

  draw(data: ChartData, colors: ChartColors): void {
    // When the library cannot be loaded, the chart stays empty, and the next call tries again.
    this.view ??= this.load().catch(() => (this.view = undefined));
    void this.view.then((view) => view?.draw(data, colors));
  }

  destroy(): void {
    this.isDestroyed = true;
    void this.view?.then((view) => view?.destroy());
  }

  private async load(): Promise<ChartView | undefined> {
    const { ChartJsView } = await loadCode(() => import('./chart-js-view'));
    return this.isDestroyed ? undefined : new ChartJsView(this.canvas);
  }
}

/** For specs: remembers what is shown. */
export class FakeCharts extends Charts {
  /** The data of the chart that was drawn last. */
  data?: ChartData;

  show(): ChartView {
    return { draw: (data) => (this.data = data), destroy: () => (this.data = undefined) };
  }
}
