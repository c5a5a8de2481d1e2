import { computed, inject, signal } from '@angular/core';
import { isEqual } from '@hb/base-ui/util';
import { isRefusal } from '@hb/core/backend';
import { ErrorToastService } from '@hb/core/toasts';
import {
  type CameraImage,
  CameraImageService,
  type CameraImageSummary,
  type Thing,
  ThingService,
} from '@hb/things/data';

const FIRST_PAGE = 20;
const NEXT_PAGE = 8;
const NOWHERE = -1;

/** Pictures by their places in the list of all pictures. Null for one that cannot be loaded. */
export type Images = ReadonlyMap<number, CameraImage | null>;

export function findPlace(images: Images, id: string): number | undefined {
  return [...images].find(([, image]) => image?.id === id)?.[0];
}

/**
 * The stored pictures of one camera, loaded as far as they have been looked at. The gallery creates
 * them, and shares them with the page of a single picture.
 */
export class StoredImages {
  private readonly cameraImageService = inject(CameraImageService);
  private readonly errorToastService = inject(ErrorToastService);
  private readonly thingService = inject(ThingService);

  /** The days with pictures, in the backend's order. Absent until it has answered. */
  readonly days = signal<readonly CameraImageSummary[] | undefined>(undefined);
  readonly count = computed(() => (this.days() ?? []).reduce((sum, day) => sum + day.amount, 0));
  readonly images = signal<Images>(new Map());
  /** The ids of the pictures that are being deleted. */
  readonly leaving = signal<ReadonlySet<string>>(new Set());

  private latestRequest = 0;
  private isLoading = false;
  /** Up to this place, the pictures of the open day are to be loaded. */
  private wanted = NOWHERE;

  readonly thing = computed<Pick<Thing, 'uid' | 'label'>>(
    () => this.thingService.thing(this.thingUID())() ?? { uid: this.thingUID() },
  );

  constructor(private readonly thingUID: () => string) {}

  async loadDays(): Promise<void> {
    const number = ++this.latestRequest;
    const days = await this.cameraImageService.loadCameraImagesSummary(this.thing());
    // After another deletion, an earlier answer may still hold the deleted picture.
    if (number !== this.latestRequest || isEqual(days, this.days())) return;
    this.images.set(new Map());
    this.days.set(days);
    void this.loadUpTo(this.wanted);
  }

  /** Loads the pictures of a day up to this one, a page at a time. */
  async loadUpTo(place: number): Promise<void> {
    const isOfSameDay = this.findDay(place) === this.findDay(this.wanted);
    this.wanted = isOfSameDay ? Math.max(place, this.wanted) : place;
    if (this.isLoading) return;
    this.isLoading = true;
    try {
      for (let page = this.findNextPage(); page; page = this.findNextPage()) {
        await this.loadPage(page.offset, page.limit);
      }
    } catch {
      this.wanted = NOWHERE;
      this.errorToastService.show('THING-IMAGE-GALLERY.NOT_LOADED');
    }
    this.isLoading = false;
  }

  /** Loads a single picture, unless it is there. One that fails is tried again next time. */
  async load(place: number): Promise<void> {
    if (this.images().get(place)) return;
    await this.loadPage(place, 1).catch(() =>
      this.images.update((known) => new Map([...known, [place, null]])),
    );
  }

  /**
   * Deletes a picture. Fails, and changes nothing, as long as the backend may still have it.
   * `onDeleted` is called before the other pictures move up.
   */
  async delete(image: CameraImage, onDeleted: () => void = () => undefined): Promise<void> {
    const remove = () => this.cameraImageService.deleteImage(image, this.thing());
    this.leaving.update((ids) => new Set([...ids, image.id]));
    try {
      await remove().catch((error: unknown) => {
        if (isRefusal(error)) throw error;
        // Only the answer may be lost. Asked again, the backend tells when the picture has gone.
        return remove();
      });
      onDeleted();
    } finally {
      this.leaving.update((ids) => new Set([...ids].filter((id) => id !== image.id)));
    }
    // Meanwhile the picture may have another place, after one before it was deleted.
    const place = findPlace(this.images(), image.id);
    if (place !== undefined) this.closeGap(place);
    // Other pictures may have come or gone as well.
    await this.loadDays().catch(() => undefined);
  }

  private closeGap(place: number): void {
    const others = [...this.images()].filter(([other]) => other !== place);
    this.images.set(new Map(others.map(([other, image]) => [moveUp(other, place), image])));
    const dayOfImage = this.findDay(place);
    this.days.update((days = []) =>
      days
        .map((day) => ({
          ...day,
          offset: moveUp(day.offset, place),
          amount: day === dayOfImage ? day.amount - 1 : day.amount,
        }))
        .filter(({ amount }) => amount > 0),
    );
  }

  private findDay(place: number): CameraImageSummary | undefined {
    return this.days()?.find(({ offset, amount }) => place >= offset && place < offset + amount);
  }

  private findNextPage(): { offset: number; limit: number } | undefined {
    const day = this.findDay(this.wanted);
    if (!day) return undefined;
    let { offset } = day;
    while (this.images().has(offset)) offset++;
    if (offset > this.wanted) return undefined;
    const limit = offset === day.offset ? FIRST_PAGE : NEXT_PAGE;
    return { offset, limit: Math.min(limit, day.offset + day.amount - offset) };
  }

  private async loadPage(offset: number, limit: number): Promise<void> {
    const days = this.days();
    const thing = this.thing();
    const list = await this.cameraImageService.loadCameraImagesOverview(thing, offset, limit);
    const images = await Promise.all(
      list.map((image) => this.cameraImageService.loadCameraImage(image, thing).catch(() => null)),
    );
    // After a deletion the pictures have other places.
    if (days !== this.days()) return;
    const page = Array.from({ length: limit }, (_, index) => images[index] ?? null);
    this.images.update(
      (known) =>
        new Map([...known, ...page.map((image, index) => [offset + index, image] as const)]),
    );
  }
}

/** The place of a picture after another one was taken out. */
function moveUp(place: number, removed: number): number {
  return place > removed ? place - 1 : place;
}
