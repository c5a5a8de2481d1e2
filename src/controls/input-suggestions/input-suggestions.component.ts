import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { NumberUtils, SecondTapService } from '@hb/base-ui/util';
import { InputComponent } from '../input/input.component';
import { IntoViewDirective } from '../into-view.directive';
import { LeaveDirective } from '../leave.directive';

/** A text field that offers texts which contain what was typed. */
@Component({
  selector: 'hbc-input-suggestions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IntoViewDirective, LeaveDirective],
  templateUrl: './input-suggestions.component.html',
  styleUrl: './input-suggestions.component.scss',
})
export class InputSuggestionsComponent extends InputComponent {
  readonly suggestions = input<readonly string[]>([]);

  private readonly secondTaps = inject(SecondTapService);
  protected readonly listId = NumberUtils.uuidv4();
  private readonly isListWanted = signal(false);
  protected readonly showSuggestions = computed(
    () => this.isListWanted() && !this.isReadonly() && this.filteredSuggestions().length > 0,
  );

  /** What the user typed or picked last; a text from the screen does not narrow the list. */
  private readonly searchText = signal('');
  private readonly search = computed(
    () => new RegExp(`(${this.searchText().replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')})`, 'i'),
  );

  /**
   * The suggestions that match the typed text. None when one was typed in full, for the list would
   * only cover the next field.
   */
  protected readonly filteredSuggestions = computed(() => {
    const searchText = this.searchText();
    if (this.suggestions().includes(searchText)) return [];
    const matching = this.suggestions().filter((suggestion) => this.search().test(suggestion));
    return searchText && matching.length ? [searchText, ...matching] : matching;
  });

  /** The entry that the arrow keys have reached; -1 is the field itself. */
  protected readonly activeEntry = linkedSignal({
    source: this.filteredSuggestions,
    computation: () => -1,
  });

  // Any text will do, so there are no failures to show.
  protected override readonly failures = signal([]);

  protected override onChange(value: string): void {
    super.onChange(value);
    this.searchText.set(value);
    this.isListWanted.set(true);
  }

  protected override setFocus(event: FocusEvent): void {
    super.setFocus(event);
    this.offerSuggestions();
  }

  /** Opens the list, also at a tap: after a choice, the field still has the focus. */
  protected offerSuggestions(): void {
    this.isListWanted.set(true);
  }

  protected hideSuggestions(): void {
    this.isListWanted.set(false);
  }

  protected escape(event: Event): void {
    if (this.showSuggestions()) event.stopPropagation(); // Keeps a dialog around the list open.
    this.hideSuggestions();
  }

  protected onSuggestionClicked(entry: string): void {
    this.onChange(entry);
    this.hideSuggestions();
    this.secondTaps.shieldTappedPlace();
  }

  protected moveActiveEntry(event: Event, step: 1 | -1): void {
    event.preventDefault(); // The arrow keys would move the cursor.
    this.isListWanted.set(true);
    const places = this.filteredSuggestions().length + 1;
    this.activeEntry.update((entry) => NumberUtils.modulo(entry + 1 + step, places) - 1);
  }

  /** Takes the active entry. Without one, the enter key ends the writing, as in other fields. */
  protected pickActiveEntry(event: Event): void {
    event.preventDefault(); // No form around the field is submitted.
    const entry = this.filteredSuggestions()[this.activeEntry()];
    if (this.showSuggestions() && entry) {
      this.onSuggestionClicked(entry);
      return;
    }
    this.hideSuggestions();
    (event.target as HTMLElement).blur();
  }

  /** Splits an entry into pieces, of which every second one is the typed text. */
  protected formatMatchingCharactersBold(entry: string): string[] {
    return this.searchText() ? entry.split(this.search()) : [entry];
  }
}
