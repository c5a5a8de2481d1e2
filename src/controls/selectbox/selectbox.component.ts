import {
  AfterContentInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  linkedSignal,
  model,
  output,
  viewChild,
} from '@angular/core';
import { ListViewContentItemComponent } from '../list-view/content-item/list-view-content-item.component';
import { ListViewComponent } from '../list-view/list-view/list-view.component';
import { PanelFieldComponent } from '../panel-field/panel-field.component';

/** A field that drops down the list view in its content and shows the text of the row chosen there. */
@Component({
  selector: 'hbc-selectbox',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PanelFieldComponent],
  template: `
    <hbc-panel-field
      icon="chevron-down"
      [label]="label()"
      [name]="name()"
      [placeholder]="placeholder()"
      [size]="size() === 'hbc-selectbox-large' ? 'hbc-input-large' : 'hbc-input-medium'"
      [value]="text()"
      [(isOpen)]="listOpen"
    >
      <div #list class="hbc-selectbox-list-container" (scroll)="hidden.set(hiddenBeyond(list))">
        <ng-content select="hbc-list-view" />
      </div>
      @if (hidden().above) {
        <div class="hbc-selectbox-list-container--top-fadeout-box"></div>
      }
      @if (hidden().below) {
        <div class="hbc-selectbox-list-container--bottom-fadeout-box"></div>
      }
    </hbc-panel-field>
  `,
  styleUrl: './selectbox.component.scss',
})
export class SelectboxComponent implements AfterContentInit {
  /** For screen readers only. What users see is `placeholder`. */
  readonly label = input('');
  readonly name = input('hbc-selectbox');
  readonly placeholder = input('');
  readonly size = input('hbc-selectbox-medium');
  readonly listOpen = model(false);
  /** The position of the chosen row. */
  readonly selectedItem = model<number | null>(null);

  /** The text of a row that the user chose. */
  readonly textChange = output<string>();

  private readonly list = contentChild(ListViewComponent);
  private readonly field = viewChild.required(PanelFieldComponent);
  private readonly rows = computed(() => this.list()?.contentContentChildren() ?? []);
  protected readonly text = computed(
    () => this.rows()[this.selectedItem() ?? -1]?.itemText() ?? '',
  );

  /** Whether the open list has more rows above and below the visible ones. */
  protected readonly hidden = linkedSignal({
    source: this.listOpen,
    computation: () => ({ above: false, below: true }),
  });

  ngAfterContentInit(): void {
    this.rows()[this.selectedItem() ?? -1]?.selected.set(true);
    for (const row of this.rows()) row.onClick.subscribe(() => this.selectItem(row));
  }

  protected hiddenBeyond({ scrollTop, clientHeight, scrollHeight }: HTMLElement) {
    return { above: scrollTop > 4, below: scrollTop + clientHeight < scrollHeight - 4 };
  }

  private selectItem(row: ListViewContentItemComponent): void {
    for (const other of this.rows()) other.selected.set(other === row);
    this.selectedItem.set(this.rows().indexOf(row));
    this.textChange.emit(this.text());
    this.field().close();
  }
}
