/*
 * Puts the same overlong text into buttons, choices, rows, fields and a message modal, to show how
 * each control copes with it. A button at the top switches between two texts. The index signal is
 * the only state: the text is computed from it, the segments and wheel columns are computed from
 * the text, and the template reads these, so one press changes the whole page.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import {
  ButtonComponent,
  CheckboxComponent,
  InputComponent,
  InputNumberComponent,
  InputSuggestionsComponent,
  ListViewAccordionGroupComponent,
  ListViewComponent,
  ListViewContentItemComponent,
  ListViewGroupComponent,
  ListViewIconGroupComponent,
  ListViewItemComponent,
  ListViewSwipeItemComponent,
  MessageModalTemplateComponent,
  MultiPickerComponent,
  MultiWheelColumn,
  MultiWheelComponent,
  RadiobuttonComponent,
  SearchComponent,
  SegmentedControlComponent,
  SelectboxComponent,
  SwitchComponent,
  TextareaComponent,
  ToggleComponent,
} from '@hb/controls';
import { StateComponent } from '../state.component';

/**
 * The two texts strain a layout in different ways. The first has spaces to wrap at but begins with
 * a very long word, the second is one run of 130 letters with no place to break. Neither contains
 * a hyphen, and the input with the pattern "-" depends on that: its text must not match, or there
 * would be no reason for its error message. Keep this in mind when changing a text.
 */
const texts = [
  'Donaudampfschifffahrtsgesellschaft am Hafen, zweite Tür links neben der großen Treppe',
  'OhneEinEinzigesLeerzeichen'.repeat(5),
];

/** Names come from users and devices. They grow or are cut, and never widen the page. */
@Component({
  selector: 'hb-long-texts-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ButtonComponent,
    CheckboxComponent,
    InputComponent,
    InputNumberComponent,
    InputSuggestionsComponent,
    ListViewAccordionGroupComponent,
    ListViewComponent,
    ListViewContentItemComponent,
    ListViewGroupComponent,
    ListViewIconGroupComponent,
    ListViewItemComponent,
    ListViewSwipeItemComponent,
    MessageModalTemplateComponent,
    MultiPickerComponent,
    MultiWheelComponent,
    RadiobuttonComponent,
    SearchComponent,
    SegmentedControlComponent,
    SelectboxComponent,
    StateComponent,
    SvgIconComponent,
    SwitchComponent,
    TextareaComponent,
    ToggleComponent,
  ],
  template: `
    <hb-gallery-state label="Text: {{ text() }}">
      <hbc-button
        label="Other text"
        shape="hbc-button--medium"
        theme="hbc-button--outline-primary"
        (buttonClicked)="index.set(1 - index())"
      />
    </hb-gallery-state>
    <hb-gallery-state label="Buttons">
      <div class="column">
        @for (size of ['large', 'medium', 'small']; track size) {
          <hbc-button
            theme="hbc-button--filled-primary"
            [label]="text()"
            [shape]="'hbc-button--' + size"
          />
        }
        <hbc-button
          shape="hbc-button--medium"
          theme="hbc-button--outline-primary"
          [label]="text()"
          [isDisabled]="true"
        >
          <hbb-svg-icon id="plus" [size]="24" />
        </hbc-button>
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Choices">
      <div class="column">
        <hbc-segmented-control [items]="segments()" />
        <hbc-switch [labelOn]="text()" [labelOff]="text()" />
        <hbc-toggle [labelActive]="text()" [labelInactive]="text()" />
        <div class="row">
          <hbc-radiobutton [label]="text()" />
          <hbc-radiobutton [label]="text()" />
        </div>
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Rows">
      <hbc-list-view>
        <hbc-list-view-group [caption]="text()" [additionalText]="text()">
          <hbc-list-view-item [itemText]="text()" />
        </hbc-list-view-group>
        <hbc-list-view-accordion-group iconId="thing" [caption]="text()">
          <hbc-list-view-content-item [itemText]="text()" [additionalText]="text()">
            <hbb-svg-icon class="front-content" id="thing" [size]="32" />
            <hbc-checkbox />
          </hbc-list-view-content-item>
        </hbc-list-view-accordion-group>
        <hbc-list-view-icon-group [caption]="text()">
          <hbc-list-view-swipe-item [itemText]="text()" [additionalText]="text()" />
        </hbc-list-view-icon-group>
      </hbc-list-view>
    </hb-gallery-state>
    <hb-gallery-state label="Fields">
      <div class="column">
        <hbc-input [placeholder]="text()" />
        <hbc-input
          [placeholder]="text()"
          [text]="text()"
          pattern="-"
          [patternErrorMessage]="text()"
        />
        <hbc-input-suggestions [placeholder]="text()" [text]="text()" [suggestions]="[text()]" />
        <hbc-input-number [label]="text()" [value]="123456789012345678" />
        <hbc-search [placeholder]="text()" />
        <hbc-textarea [label]="text()" [textareaContent]="text()" />
        <hbc-multi-picker
          [pickerLabel]="text()"
          [selectionLabel]="text()"
          [columns]="columns()"
          icon="clock"
        />
        <hbc-multi-wheel [wheelLabel]="text()" [columns]="columns()" icon="clock" />
        <hbc-selectbox [placeholder]="text()" [selectedItem]="0">
          <hbc-list-view>
            <hbc-list-view-content-item [itemText]="text()" />
          </hbc-list-view>
        </hbc-selectbox>
      </div>
    </hb-gallery-state>
    <hbc-message-modal-template-component
      [title]="text()"
      [isContentVisible]="true"
      [buttons]="[{ caption: text() }, { caption: text() }]"
    >
      {{ text() }}
    </hbc-message-modal-template-component>
  `,
  styles: `
    .column {
      display: grid;
      gap: 16px;
    }

    .row {
      display: flex;
      gap: 32px;
      margin-left: 16px;
    }
  `,
})
export class LongTextsPage {
  /**
   * Takes the values 0 and 1 only, as the button sets it to 1 minus itself: 0 becomes 1, and 1
   * becomes 0 again. A third text in the list would never be reached this way.
   */
  protected readonly index = signal(0);
  /**
   * An index outside the list would give undefined here, though the type says string.
   */
  protected readonly text = computed(() => texts[this.index()]);
  /**
   * The short segment stands between two long ones, which shows how the control shares out its
   * width when the needs differ. Two segments carry the same text, so the text can't serve to tell
   * them apart.
   */
  protected readonly segments = computed(() => [
    { itemText: this.text() },
    { itemText: 'Kurz' },
    { itemText: this.text() },
  ]);
  /**
   * One column with a long and a short value. The multi picker and the multi wheel read the same
   * computed signal, so both get the same column object, and a new one is built only after the
   * text has changed. Building it in the template call instead would hand the controls a new
   * object on every check.
   */
  protected readonly columns = computed(() => [new MultiWheelColumn([this.text(), 'Kurz'])]);
}
