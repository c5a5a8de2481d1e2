import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { PlaceMetaInfoService, PlaceService } from '@hb/places/data';

/** The photo or illustration of a room. It fills the element. */
@Component({
  selector: 'hb-place-picture',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (source(); as address) {
      <img alt="" draggable="false" [src]="address" (error)="showStandIn()" />
    }
  `,
  styles: `
    :host,
    img {
      display: block;
      width: 100%;
      height: 100%;
    }

    img {
      object-fit: cover;
    }
  `,
})
export class PlacePictureComponent {
  private readonly placeMetaInfoService = inject(PlaceMetaInfoService);
  private readonly placeService = inject(PlaceService);

  readonly placeUID = input.required<string>();
  /** A new picture that is being stored. */
  readonly newPicture = input<string | null>(null);

  private readonly metaInfo = computed(
    () => this.placeMetaInfoService.getMetaInfo(this.placeUID()),
    {
      // Only a new photo or illustration counts. Other changes to the meta info do not load the
      // picture again.
      equal: (a, b) => a?.image?.id === b?.image?.id && a?.illustrationPath === b?.illustrationPath,
    },
  );
  /**
   * A newer meta info makes switchMap drop the load under way, so a late answer cannot replace the
   * newer picture.
   */
  private readonly picture = toSignal(
    toObservable(this.metaInfo).pipe(
      switchMap((metaInfo) => this.placeService.loadPicture(metaInfo)),
    ),
    { initialValue: null },
  );
  /**
   * Writable, so that showStandIn() can replace the address. The replacement lasts until one of
   * the two signals changes.
   */
  protected readonly source = linkedSignal(() => this.newPicture() ?? this.picture());

  /** Shows the usual illustration in place of one that cannot be loaded. */
  protected async showStandIn(): Promise<void> {
    const standIn = await this.placeService.loadPicture(undefined);
    this.source.update((source) => (source === standIn ? null : standIn));
  }
}
