/*
 * Asks for a date and a time and stores them as one text, day.month.year and then the time after a
 * space. Going the other way, the stored text is taken apart again to preset the wheels and the
 * clock. Since the answers arrive after the page is created, the presets are computed from
 * signals.
 */
import { ChangeDetectionStrategy, Component, computed, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MultiWheelColumn, MultiWheelComponent, SelectTimeComponent } from '@hb/controls';
import { StepButtonComponent, StepPageComponent } from '@hb/core/navigation';
import { SupportDetailComponent } from './support-detail.component';
import { SupportStepBase } from './support-step-base';

/** When it was that something went wrong. */
@Component({
  selector: 'hb-support-time-period',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    MultiWheelComponent,
    SelectTimeComponent,
    StepButtonComponent,
    StepPageComponent,
    TranslatePipe,
  ],
  template: `
    <hb-step-page
      heading="SUPPORT.TIME_PERIOD.HEADING"
      description="SUPPORT.TIME_PERIOD.DESCRIPTION"
    >
      <hbc-multi-wheel
        icon="calendar"
        separator="."
        [columns]="wheelColumns"
        [wheelLabel]="'SUPPORT.TIME_PERIOD.DATE_TITLE' | translate"
      />
      <hbc-select-time
        [minuteStep]="1"
        [selectionLabel]="'SUPPORT.TIME_PERIOD.CLOCK' | translate"
        [time]="selectedTime()"
        [wheelLabel]="'SUPPORT.TIME_PERIOD.TIME_TITLE' | translate"
        (onTimeChange)="selectedTime.set($event)"
      />
      <hb-step-button
        label="SUPPORT.CONTINUE"
        [isDisabled]="!supportData() || !selectedTime()"
        (pressed)="navigateToNextStep()"
      />
    </hb-step-page>
  `,
})
export class SupportTimePeriodComponent extends SupportStepBase {
  private readonly today = new Date();
  /** What the user has chosen before: the date's parts, and the time. */
  private readonly storedDate = computed(
    () => this.supportData()?.pointOfTime?.split(' ')[0].split('.') ?? [],
  );
  /**
   * With "05.03.2024 14:30" stored, the date's parts are 05, 03 and 2024, and this is 14:30.
   */
  private readonly storedTime = computed(() => this.supportData()?.pointOfTime?.split(' ')[1]);

  /**
   * The order has to stay day, month, year: the first argument is the position in the stored date,
   * and the parts are joined in the same order. Months count from 0 in a Date, hence the 1 added.
   */
  protected readonly wheelColumns = [
    this.createColumn(0, count(31), this.today.getDate()),
    this.createColumn(1, count(12), this.today.getMonth() + 1),
    this.createColumn(
      2,
      [this.today.getFullYear() - 1, this.today.getFullYear()].map(String),
      this.today.getFullYear(),
    ),
  ];
  /**
   * Empty if no time was stored, which keeps the button disabled until the user picks one.
   */
  protected readonly selectedTime = linkedSignal(() => this.storedTime() ?? '');

  protected navigateToNextStep(): void {
    const date = this.wheelColumns.map((column) => column.selection()).join('.');
    this.goOn({ pointOfTime: `${date} ${this.selectedTime()}` }, SupportDetailComponent);
  }

  /**
   * A column offers its options and starts at the stored part, or at today's if there is none or
   * it is no longer on offer. A stored year from two years ago, for example, gives way to the
   * current one.
   */
  private createColumn(position: number, options: string[], today: number): MultiWheelColumn {
    // Passed as a function because the stored date is still empty when the columns are created.
    return new MultiWheelColumn(options, () => {
      const stored = this.storedDate()[position];
      return options.includes(stored) ? stored : twoDigits(today);
    });
  }
}

/**
 * Counts from 1: a length of 31 gives "01" to "31".
 */
function count(length: number): string[] {
  return Array.from({ length }, (_, index) => twoDigits(index + 1));
}

/**
 * Makes 5 into "05" and leaves 2024 as it is. Presets must be written like the options to match
 * them.
 */
function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
