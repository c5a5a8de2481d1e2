export { ActionBarComponent } from './action-bar/action-bar.component';
export { AlertModalComponent } from './alert-modal/alert-modal.component';
export { AlertService, type Question } from './alert-modal/alert.service';
export { ButtonComponent } from './button/button.component';
export { CheckboxComponent } from './checkbox/checkbox.component';
export { ChoiceFieldComponent } from './choice-field/choice-field.component';
export { ChosenValue } from './chosen-value';
export { ColorSelectComponent } from './color-select/color-select.component';
export { CurvedSliderComponent } from './curved-slider/curved-slider.component';
export type { DetailedOption } from './detailed-option-list-modal/detailed-option';
export { DetailedOptionListModalComponent } from './detailed-option-list-modal/detailed-option-list-modal.component';
export { EmoteSliderComponent } from './emote-slider/emote-slider.component';
export { FavoriteCheckboxComponent } from './favorite-checkbox/favorite-checkbox.component';
export { ImageSelectComponent } from './image-select/image-select.component';
export { IntoViewDirective } from './into-view.directive';
export { InputNumberComponent } from './input-number/input-number.component';
export { InputSuggestionsComponent } from './input-suggestions/input-suggestions.component';
export { CheckedPassword, CheckedText } from './input/checked-text';
export { InputComponent, InputErrorStyle, type InputType } from './input/input.component';
export { LabelEditor } from './input/label-editor';
export { KeypadPushType } from './keypad/key-grid';
export { KeypadItem, KeypadItemState, type KeypadPushEvent } from './keypad/keypad-item';
export { KeypadComponent } from './keypad/keypad.component';
export { ListViewAccordionGroupComponent } from './list-view/accordion-group/list-view-accordion-group.component';
export { ListViewContentDynamicItemComponent } from './list-view/content-dynamic-item/list-view-content-dynamic-item.component';
export { ListViewContentItemComponent } from './list-view/content-item/list-view-content-item.component';
export { ListViewGroupComponent } from './list-view/group/list-view-group.component';
export { ListViewIconGroupComponent } from './list-view/icon-group/list-view-icon-group.component';
export { ListViewIconItemComponent } from './list-view/icon-item/list-view-icon-item.component';
export { ListViewItemComponent } from './list-view/item/list-view-item.component';
export { ListViewComponent } from './list-view/list-view/list-view.component';
export {
  ListViewSwipeItemButtonComponent,
  type SwipeItemButtonStyle,
} from './list-view/swipe-item/list-view-swipe-item-button.component';
export { ListViewSwipeItemComponent } from './list-view/swipe-item/list-view-swipe-item.component';
export { MessageModalBase } from './message-modal/message-modal-base';
export { MessageModalTemplateComponent } from './message-modal/message-modal-template.component';
export type { ModalButton, ModalType } from './message-modal/modal-button';
export { MultiPickerComponent } from './multi-picker/multi-picker.component';
export { MultiWheelColumn } from './multi-wheel/multi-wheel-column';
export { MultiWheelComponent } from './multi-wheel/multi-wheel.component';
export { OutletModalComponent, outletInputs } from './outlet-modal/outlet-modal.component';
export { ProgressbarComponent } from './progressbar/progressbar.component';
export { RadiobuttonComponent } from './radiobutton/radiobutton.component';
export {
  RemoteControlItem,
  RemoteControlItemState,
  type RemoteControlPushEvent,
} from './remote-control/remote-control-item';
export { RemoteControlComponent } from './remote-control/remote-control.component';
export { SearchComponent } from './search/search.component';
export type { Segment } from './segmented-control/segment';
export { SegmentedControlItemComponent } from './segmented-control/segmented-control-item.component';
export { SegmentedControlComponent } from './segmented-control/segmented-control.component';
export { SelectTimeComponent } from './select-time/select-time.component';
export { SelectboxComponent } from './selectbox/selectbox.component';
export { ShutterSliderComponent } from './shutter-slider/shutter-slider.component';
export { SlideViewItemComponent } from './slide-view/slide-view-item.component';
export { SlideViewComponent } from './slide-view/slide-view.component';
export { SliderComponent } from './slider/slider.component';
export { SwitchComponent } from './switch/switch.component';
export { TextareaComponent } from './textarea/textarea.component';
export { ToggleComponent } from './toggle/toggle.component';
