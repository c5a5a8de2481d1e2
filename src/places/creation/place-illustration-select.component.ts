/*
 * Loads the illustrations for rooms, shows them with spoken names and hands the path of the tapped
 * one to the opener. The opener sets `illustrationSelectedCallback`, which `choose` calls once
 * before it closes the page.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { forkJoin, map } from 'rxjs';
import { ImageSelectComponent } from '@hb/controls';
import { IllustrationLoaderService } from '@hb/core/storage';
import { placeIllustrationIds } from '@hb/places/data';
import { ChoicePageBaseComponent } from './choice-page-base.component';

/** The page that lets users choose an illustration for a room. */
@Component({
  selector: 'hb-place-illustration-select',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ImageSelectComponent],
  template: `<hbc-image-select
    [images]="illustrations()"
    (onImageSelect)="selectIllustration($event)"
  />`,
  styles: `
    hbc-image-select {
      max-width: 800px;
      margin: 0 auto;
      padding: 16px;
    }
  `,
})
export class PlaceIllustrationSelectComponent extends ChoicePageBaseComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  illustrationSelectedCallback!: (path: string) => void;

  override readonly isChoiceForScreenBelow = true;
  override readonly title = computed(() =>
    this.text('PLACE_CREATION.PLACE_ILLUSTRATION_SELECT.TITLE'),
  );
  /**
   * `forkJoin` keeps the order of the ids and emits once, when the last illustration has loaded,
   * so the list is empty until then. An id without a path yields an empty array, which `flat`
   * removes: [[a], [], [b]] becomes [a, b].
   */
  protected readonly illustrations = toSignal(
    forkJoin(
      placeIllustrationIds.map((id) =>
        this.illustrationLoader
          .loadIllustrationById(id)
          .pipe(map((path) => (path === null ? [] : [{ path, label: this.nameOf(id) }]))),
      ),
    ).pipe(map((images) => images.flat())),
    { initialValue: [] },
  );

  protected selectIllustration(path: string): void {
    this.choose(() => this.illustrationSelectedCallback(path));
  }

  /** For screen readers. */
  private nameOf(id: string): string {
    // The hyphens stay, so "living-room" looks up the key that ends in "LIVING-ROOM".
    return this.text(`PLACE_CREATION.PLACE_ILLUSTRATION_SELECT.PICTURES.${id.toUpperCase()}`);
  }
}
