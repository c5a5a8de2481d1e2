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

  /** To the minute, for whoever only looks at a time must not change it. */
  private readonly entries = computed(() =>
    this.validTime() ? findEntries(this.validTime(), 1) : ['', ''],
  );
  /** Minutes between the steps, which somebody else has set, stay on offer while the wheel turns. */
  private readonly minutes = linkedSignal<string, readonly string[]>({
    source: () => this.entries()[1],
    computation: (minute, previous) => {
      const known = previous?.value ?? countTo(60, this.step());
      return !minute || known.includes(minute) ? known : [...known, minute].toSorted();
    },
  });

  private readonly hours = this.createColumn(0, 'hour', countTo(24, 1));
  protected readonly wheelColumns = computed(() => [
    this.hours,
    this.createColumn(1, 'minute', this.minutes()),
  ]);

  protected selectionConfirmed(): void {
    this.onTimeChange.emit(joinSelections(this.wheelColumns(), ':', ''));
  }

  private createColumn(position: 0 | 1, part: 'hour' | 'minute', options: readonly string[]) {
    return new MultiWheelColumn(
      options,
      () => this.entries()[position],
      nameOf(part),
      () => findEntries(presentTime(), this.step())[position],
    );
  }
}

/** The entries of the wheels nearest to the time. After the last one, the day begins again. */
function findEntries(time: string, step: number): string[] {
  const [hours, minutes] = time.split(':').map(Number);
  const rounded = Math.round(minutes / step) * step;
  const nextHour = hours + (rounded < 60 ? 0 : 1);
  return [nextHour < 24 ? nextHour : 0, rounded < 60 ? rounded : 0].map(twoDigits);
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
