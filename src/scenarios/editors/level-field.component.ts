/*
 * Derives from one value the forms that different controls take: a number, an observable of that
 * number, and the columns of a wheel. The value stays with the parent, which passes it in; the
 * class keeps no copy that could differ from it.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  CurvedSliderComponent,
  EmoteSliderComponent,
  MultiWheelColumn,
  MultiWheelComponent,
  ShutterSliderComponent,
} from '@hb/controls';
import { ColorSliderComponent, ThingItemControlTemperatureButtonBarComponent } from '@hb/things';
import type { Level } from './level';
import type { LevelKind } from './task-editors';

/** A value that a device measures or keeps, set the way that suits it. */
@Component({
  selector: 'hb-level-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ColorSliderComponent,
    CurvedSliderComponent,
    EmoteSliderComponent,
    MultiWheelComponent,
    ShutterSliderComponent,
    ThingItemControlTemperatureButtonBarComponent,
    TranslatePipe,
  ],
  templateUrl: './level-field.component.html',
  styleUrl: './level-field.component.scss',
})
export class LevelFieldComponent {
  readonly kind = input.required<LevelKind>();
  readonly level = input.required<Level>();
  readonly value = input.required<unknown>();
  /** What the translation keys of the editor begin with. */
  readonly texts = input.required<string>();
  readonly label = input('');
  readonly valueChange = output<unknown>();

  protected readonly amount = computed(() => Number(this.value()));
  /**
   * toObservable() needs an injection context, which a field initializer has.
   */
  protected readonly amount$ = toObservable(this.amount);
  /**
   * Options are strings, so the value is turned into one to match them: 25 becomes '25'. A level
   * without options gives a column without entries.
   */
  protected readonly wheelColumns = computed(() => [
    new MultiWheelColumn(this.level().options ?? [], () => String(this.value())),
  ]);
}
