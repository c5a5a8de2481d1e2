import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { joinSelections, MultiWheelColumn } from '../multi-wheel/multi-wheel-column';
import { MultiWheelComponent } from '../multi-wheel/multi-wheel.component';

const TIME = /^\d\d:\d\d$/;
const STANDARD_STEP = 5;

/** A time of day, as HH:MM. Without one it opens at the present time, which then counts as chosen. */
@Component({
  selector: 'hbc-select-time',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MultiWheelComponent],
  template: `
    <div class="hbc-select-time">
      <hbc-multi-wheel
        class="hbc-select-time__wheel"
        icon="clock"
        separator=":"
        [columns]="wheelColumns()"
        [markAsDefect]="markAsDefect()"
        [selectionLabel]="selectionLabel()"
        [wheelLabel]="wheelLabel()"
        (selectionConfirmed)="selectionConfirmed()"
      />
    </div>
  `,
  styles: `
    :host {
      --icon-color-normal: var(--brand-color-primary);

      display: block;
    }
  `,
})
export class SelectTimeComponent {
  readonly wheelLabel = input('');
  readonly selectionLabel = input('');
  readonly markAsDefect = input(false);
  readonly minuteStep = input(STANDARD_STEP);
  /** Anything but HH:MM leaves the wheels where they are. */
  readonly time = input('');

  /** Emits at every report of the wheels, also when the time has not changed. */
  readonly onTimeChange = output<string>();

  private readonly step = computed(() => {
    const step = this.minuteStep();
    return Number.isInteger(step) && step > 0 ? step : STANDARD_STEP;
  });

  private readonly validTime = linkedSignal<string, string>({
    source: this.time,
    computation: (time, previous) => (TIME.test(time) ? time : (previous?.value ?? '')),
  });

  /** The entries of the wheels nearest to the time. After the last one, the day begins again. */
  private readonly entries = computed(() =>
    this.validTime() ? this.findEntries(this.validTime()) : ['', ''],
  );

  private readonly hours = this.createColumn(0, 'hour', 24, 1);
  protected readonly wheelColumns = computed(() => [
    this.hours,
    this.createColumn(1, 'minute', 60, this.step()),
  ]);

  protected selectionConfirmed(): void {
    this.onTimeChange.emit(joinSelections(this.wheelColumns(), ':', ''));
  }

  private createColumn(position: 0 | 1, part: 'hour' | 'minute', end: number, step: number) {
    return new MultiWheelColumn(
      countTo(end, step),
      () => this.entries()[position],
      nameOf(part),
      () => this.findEntries(presentTime())[position],
    );
  }

  private findEntries(time: string): string[] {
    const [hours, minutes] = time.split(':').map(Number);
    const rounded = Math.round(minutes / this.step()) * this.step();
    const nextHour = hours + (rounded < 60 ? 0 : 1);
    return [nextHour < 24 ? nextHour : 0, rounded < 60 ? rounded : 0].map(twoDigits);
  }
}

function presentTime(): string {
  const now = new Date();
  return `${now.getHours()}:${now.getMinutes()}`;
}

/** The word for "hour" or "minute", from the browser, in the language of the page. */
function nameOf(part: 'hour' | 'minute'): string {
  const language = document.documentElement.lang || undefined;
  return new Intl.DisplayNames(language, { type: 'dateTimeField' }).of(part) ?? '';
}

function countTo(end: number, step: number): string[] {
  return Array.from({ length: Math.ceil(end / step) }, (_, index) => twoDigits(index * step));
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
