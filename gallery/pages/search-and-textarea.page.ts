/*
 * Shows the search field and the text area in a handful of states, grouped on labelled cards. The
 * class is empty, for all texts, sizes and flags are constants in the template. No output is
 * bound, so whatever is typed into a field never reaches the page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SearchComponent, TextareaComponent } from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The last text area gets a single space as its content, not an empty string. The margin applies
 * only between neighbouring search fields, so text areas get no gap from here.
 */
@Component({
  selector: 'hb-search-and-textarea-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SearchComponent, StateComponent, TextareaComponent],
  template: `
    <hb-gallery-state label="Search: empty, filled">
      <hbc-search placeholder="Adresse suchen" />
      <hbc-search placeholder="Adresse suchen" text="Lindenallee 5, 04103 Leipzig" />
    </hb-gallery-state>
    <hb-gallery-state label="Text area with caption and counter">
      <hbc-textarea
        label="Beschreibung"
        size="hbc-textarea--large"
        placeholder="Was ist passiert?"
        [hasTextLengthCounter]="true"
        [textLength]="300"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Text area: medium, disabled, without the text that it needs">
      <hbc-textarea
        aria-label="Beschreibung"
        textareaContent="Die Heizung im Bad wird nicht warm."
      />
      <hbc-textarea
        aria-label="Beschreibung"
        textareaContent="Die Heizung im Bad wird nicht warm."
        [isDisabled]="true"
      />
      <hbc-textarea isRequired aria-label="Beschreibung" textareaContent=" " />
    </hb-gallery-state>
  `,
  styles: `
    hbc-search + hbc-search {
      margin-top: 12px;
    }
  `,
})
export class SearchAndTextareaPage {}
