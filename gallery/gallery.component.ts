import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal, Type } from '@angular/core';
import { pages } from './pages';

/**
 * Every element in all its states. The address says what is shown, so that a screenshot can ask for
 * it: `?page=base-ui/icons&dark`.
 */
@Component({
  selector: 'hb-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet],
  templateUrl: './gallery.component.html',
  styleUrl: './gallery.component.scss',
})
export class GalleryComponent {
  protected readonly dark = query.has('dark');
  protected readonly current = query.get('page');
  protected readonly names = Object.keys(pages);
  protected readonly folders = [...new Set(this.names.map((name) => name.split('/')[0]))];
  protected readonly page = signal<Type<unknown> | null>(null);

  constructor() {
    document.body.classList.toggle('dark', this.dark);
    void pages[this.current ?? '']?.().then((page) => this.page.set(page));
  }

  protected address(page: string | null, dark = this.dark): string {
    return `?${page ? `page=${page}` : ''}${dark ? '&dark' : ''}`;
  }
}

const query = new URLSearchParams(location.search);
