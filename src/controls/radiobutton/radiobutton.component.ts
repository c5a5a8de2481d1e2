import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  OnChanges,
  output,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { VIEW } from '@hb/base-ui/navigation';
import { RadiobuttonService } from './radiobutton.service';

/**
 * One radio button, with a text above it if it has a label. Buttons of the same group name exclude
 * each other wherever they are, buttons without one only on their own screen.
 */
@Component({
  selector: 'hbc-radiobutton',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.aria-label]': 'null' },
  template: `
    <label [class]="label() ? 'hbc-radiobutton-labelled' : 'hbc-radiobutton'">
      @if (label()) {
        <span>{{ label() }}</span>
      }
      <input
        #radio
        type="radio"
        data-test="radiobutton"
        [name]="group()"
        [checked]="checked()"
        [disabled]="disabled()"
        [attr.aria-label]="ariaLabel()"
        (change)="choose(radio)"
      />
    </label>
  `,
  styleUrl: './radiobutton.component.scss',
})
export class RadiobuttonComponent implements OnChanges {
  readonly groupName = input<string>();
  readonly disabled = input(false);
  readonly label = input<string>();
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly checkedInput = input(false, { alias: 'checked' });
  /** True when the user chose this button, false when it gave way to another. */
  readonly checkedChange = output<boolean>();
  readonly onClick = output<void>();

  readonly checked = linkedSignal(this.checkedInput);

  private readonly service = inject(RadiobuttonService);
  private readonly view = inject(VIEW);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly group = computed(() => this.groupName() || this.service.groupOf(this.view));

  constructor() {
    this.service.choices.pipe(takeUntilDestroyed()).subscribe(({ button, group }) => {
      if (button !== this && group === this.group() && this.checked()) this.giveWay();
    });
  }

  ngOnChanges(): void {
    if (this.checked()) this.announce();
  }

  protected choose(radio: HTMLInputElement): void {
    this.announce();
    this.checked.set(true);
    this.checkedChange.emit(true);
    this.onClick.emit();
    radio.checked = this.checked(); // A listener may have undone the change.
  }

  private announce(): void {
    this.service.choices.next({ button: this, group: this.group() });
  }

  private giveWay(): void {
    this.checked.set(false);
    // Delayed, for the other button may have been checked while the app is being redrawn.
    setTimeout(() => {
      if (!this.destroyRef.destroyed) this.checkedChange.emit(false);
    });
  }
}
