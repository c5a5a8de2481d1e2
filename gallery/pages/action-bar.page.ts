import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ActionBarComponent, ButtonComponent } from '@hb/controls';

@Component({
  selector: 'hb-action-bar-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ActionBarComponent, ButtonComponent],
  template: `
    <hbc-button
      label="Bild ändern"
      shape="hbc-button--large"
      theme="hbc-button--outline-primary"
      (buttonClicked)="visible.set(true)"
    />
    <hbc-action-bar
      aria-label="Bild ändern"
      modal
      overlayExit
      [visible]="visible()"
      (onHide)="visible.set(false)"
    >
      <div class="actions">
        @for (action of ['Foto aufnehmen', 'Aus Fotos wählen', 'Bild löschen']; track action) {
          <hbc-button
            shape="hbc-button--large"
            theme="hbc-button--filled-primary"
            [label]="action"
            (buttonClicked)="visible.set(false)"
          />
        }
      </div>
    </hbc-action-bar>
  `,
  styles: `
    .actions {
      display: grid;
      gap: 8px;
      padding: 16px;
    }
  `,
})
export class ActionBarPage {
  protected readonly visible = signal(true);
}
