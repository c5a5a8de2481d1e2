import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  OnDestroy,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LeaveDirective } from '../leave.directive';

/** The text in the box, and the last one that the screen has set or got. */
interface Content {
  readonly text: string;
  readonly exchanged: string;
}

/** A field for several lines. It reports its text when the user pauses or leaves it. */
@Component({
  selector: 'hbc-textarea',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LeaveDirective, TranslatePipe],
  host: { '[attr.aria-label]': 'null' },
  templateUrl: './textarea.component.html',
  styleUrl: './textarea.component.scss',
})
export class TextareaComponent implements OnDestroy {
  readonly hasTextLengthCounter = input(false);
  readonly isDisabled = input(false);
  readonly isReadonly = input(false);
  readonly label = input<string | null>('');
  /** The name for screen readers, for a box whose caption stands elsewhere on the screen. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly name = input('hbc-textarea');
  readonly numberCols = input(20, { transform: positiveOr(20) });
  readonly numberRows = input(3, { transform: positiveOr(3) });
  /** `hbc-textarea--medium` has smaller letters than all others. */
  readonly size = input('hbc-textarea--medium');
  readonly textLength = input(160, { transform: positiveOr(160) });
  readonly textareaContentInput = input<string | null | undefined>('', {
    alias: 'textareaContent',
  });
  readonly placeholder = input('');
  /** The first tap into an empty box makes the placeholder its text, to be edited. */
  readonly usePlaceholderAsValue = input(false);
  /** How long the user must pause before the text is reported, in milliseconds. */
  readonly debounce = input(800);
  /** The box says so when the user has left nothing but blanks in it. */
  readonly isRequired = input(false, { transform: booleanAttribute });

  readonly inputChanged = output<string>();

  private readonly content = linkedSignal<string, Content>({
    source: () => this.textareaContentInput() ?? '',
    // When a screen sets a reported text again, what was typed since then stays.
    computation: (text, previous) =>
      previous?.value.exchanged === text ? previous.value : { text, exchanged: text },
  });
  readonly textareaContent = computed(() => this.content().text);
  private readonly wasEdited = signal(false);
  protected readonly isTextMissing = computed(() => {
    const text = this.textareaContent();
    return this.isRequired() && !text.trim() && (text !== '' || this.wasEdited());
  });

  private pause?: ReturnType<typeof setTimeout>;
  private wasTapped = false;

  ngOnDestroy(): void {
    this.reportPendingText();
  }

  /** Reports at once what still waits for the pause. */
  reportPendingText(): void {
    clearTimeout(this.pause);
    const { text, exchanged } = this.content();
    if (text === exchanged) return;
    this.content.set({ text, exchanged: text });
    this.inputChanged.emit(text);
  }

  protected edit(text: string): void {
    this.wasEdited.set(true);
    this.content.update(({ exchanged }) => ({ text, exchanged }));
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.reportPendingText(), this.debounce());
  }

  protected onInputClicked(): void {
    if (this.usePlaceholderAsValue() && !this.wasTapped && !this.textareaContent()) {
      this.edit(this.placeholder());
      this.reportPendingText();
    }
    this.wasTapped = true;
  }
}

function positiveOr(standard: number): (value: number | string | null | undefined) => number {
  return (value) => (Number(value) > 0 ? Number(value) : standard);
}
