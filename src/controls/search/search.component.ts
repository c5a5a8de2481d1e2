/*
 * Holds the typed text in a model and emits it when the button is clicked. Each input event writes
 * the model, which also tells the parent. The click reads the model and not the field, so a text
 * that the parent has set is searched for as well.
 */
import { ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';

/** A field to search with. Only its magnifier starts the search. */
@Component({
  selector: 'hbc-search',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="hbc-search__container" [class]="customStyle()">
      <input
        type="text"
        [name]="name()"
        [placeholder]="placeholder()"
        [value]="text()"
        [attr.aria-label]="placeholder()"
        [attr.autocomplete]="autocomplete() ? 'on' : 'off'"
        data-test="searchInput"
        autocorrect="off"
        spellcheck="false"
        (input)="text.set($event.target.value)"
      />
      <button
        type="button"
        class="hbc-search__image"
        [attr.aria-label]="placeholder()"
        (click)="onSearch.emit(text())"
      >
        <svg viewBox="0 0 80 80" aria-hidden="true">
          <circle cx="33.5" cy="33.5" r="11" />
          <path d="M42 42 54 54" />
        </svg>
      </button>
    </div>
  `,
  styleUrl: './search.component.scss',
})
export class SearchComponent {
  readonly name = input('hbc-search');
  /**
   * Also names both the field and the button for screen readers.
   */
  readonly placeholder = input('Search');
  readonly text = model('');
  readonly customStyle = input<string | string[] | Record<string, boolean>>();
  readonly autocomplete = input(true);

  /**
   * Emits an empty text too, for the click does not check it.
   */
  readonly onSearch = output<string>();
}
