/*
 * Lists the icons of the sprite, then shows one icon in several sizes and a placeholder text. The
 * names are not kept here but read at run time from the JSON asset with the icons, so the grid
 * follows that file.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { PlaceholderTextComponent, SvgIconComponent } from '@hb/base-ui/components';
import { StateComponent } from '../state.component';

@Component({
  selector: 'hb-icons-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PlaceholderTextComponent, StateComponent, SvgIconComponent],
  template: `
    <hb-gallery-state label="All icons at 32 px">
      <div class="icons">
        @for (id of ids(); track id) {
          <figure>
            <hbb-svg-icon [id]="id" [size]="32" />
            <figcaption>{{ id }}</figcaption>
          </figure>
        }
      </div>
    </hb-gallery-state>
    <hb-gallery-state label="Sizes, in the colour of the text">
      @for (size of [16, 24, 32, 40, 80]; track size) {
        <hbb-svg-icon id="thing" class="brand" [size]="size" />
      }
    </hb-gallery-state>
    <hb-gallery-state label="Placeholder text">
      <hbb-placeholder-text>Hier ist noch nichts. Füge ein Gerät hinzu.</hbb-placeholder-text>
    </hb-gallery-state>
  `,
  styles: `
    .icons {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(88px, 1fr));
      gap: 16px 4px;
    }

    figure {
      margin: 0;
      font-size: 11px;
      text-align: center;
      overflow-wrap: anywhere;
    }

    figcaption {
      color: var(--font-color-secondary);
    }

    .brand {
      margin-right: 12px;
      color: var(--brand-color-primary);
    }
  `,
})
export class IconsPage {
  /**
   * Empty until the file has been read, so the grid starts without figures. Setting the signal is
   * what makes the OnPush view draw them.
   */
  protected readonly ids = signal<readonly string[]>([]);

  /**
   * A constructor cannot wait, so loading is started here and finishes later.
   */
  constructor() {
    void this.load();
  }

  /**
   * Picks the ids out of the sprite's markup by pattern: '<symbol id="plus"' yields 'plus'. The id
   * has to be the first attribute and in double quotes, or the icon is skipped. matchAll throws
   * without the g flag. The path is relative, so it resolves against the base of the document.
   */
  private async load(): Promise<void> {
    const { content } = await (await fetch('assets/icons/icons.json')).json();
    this.ids.set([...content.matchAll(/<symbol id="([^"]+)"/g)].map((match) => match[1]));
  }
}
