/*
 * Plays a camera's video while its view can be seen and an address is known, and starts anew after
 * a failure. Visibility and the presence of an address together switch one stream of player
 * events, which ends up in `state`. Within that stream the address is loaded as text, the sizes
 * are read from it, and the chosen one goes to the player. An error on this path leads to a pause,
 * a wait for a new item and another attempt with the address of that moment.
 */
import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  combineLatest,
  concat,
  defer,
  EMPTY,
  filter,
  from,
  merge,
  type Observable,
  of,
  retry,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import { type VideoEvent, VideoPlayer } from '@hb/platform';
import {
  getItemOfThing,
  type Item,
  ItemCategory,
  LiveCameraService,
  RefreshImageStreamService,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../../controls/base/thing-item-control-base.component';
import { LoadingPictureComponent } from '../loading-picture.component';
import { injectFullscreen } from '../open-fullscreen';
import { injectVisibilityWatch } from '../watch-visibility';
import { getQualityLevels, type QualityLevel } from './quality-level';

/** A video without data for this long, in ms, has failed. A slow connection needs some time. */
const LONGEST_WAIT_FOR_DATA = 10_000;
/**
 * Counted from the end of the pause below: without a new item, the next attempt comes 30,000 ms
 * after the 1000 ms pause, so 31 seconds after the failure.
 */
const LONGEST_WAIT_FOR_ADDRESS = 30_000;
/**
 * Keeps an address that fails at once from causing a rapid loop of attempts.
 */
const WAIT_BEFORE_RESTART = 1000;

/** The live video of a camera. It runs only while somebody can see it, and starts again by itself. */
@Component({
  selector: 'hb-thing-item-control-video',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, LoadingPictureComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './thing-item-control-video.component.html',
  styleUrl: './thing-item-control-video.component.scss',
  host: { '[class.video-control--fullscreen]': 'isFullscreen()' },
})
export class ThingItemControlVideoComponent
  extends ThingItemControlBaseComponent
  implements AfterViewInit, OnDestroy
{
  private readonly destroyRef = inject(DestroyRef);
  private readonly liveCameraService = inject(LiveCameraService);
  private readonly openFullscreen = injectFullscreen();
  private readonly refreshImageStreamService = inject(RefreshImageStreamService);
  private readonly videoPlayer = inject(VideoPlayer);
  /**
   * Like the other inject helpers and `toObservable`, this has to be called while the fields are
   * set up, since `inject` works only in an injection context.
   */
  private readonly watchVisibility = injectVisibilityWatch();

  readonly isFullscreen = input(false);
  /** The size that the user has chosen. The small view and the large one share it. */
  readonly qualityLevelIndex = input(signal(0));

  /** The gateway makes a new record with each report, also when the address is the same. */
  private readonly item = computed(() => getItemOfThing(this.thing(), [ItemCategory.VIDEO]));
  private readonly item$ = toObservable(this.item);
  private readonly address = computed(() =>
    this.liveCameraService.getAddress(this.thing(), ItemCategory.VIDEO),
  );
  /**
   * As a boolean it changes only when an address appears or vanishes. Another address in place of
   * the present one therefore does not interrupt a running video.
   */
  protected readonly hasAddress = computed(() => this.address() !== undefined);
  private readonly hasAddress$ = toObservable(this.hasAddress);

  protected readonly state = signal<VideoEvent>('waiting');
  protected readonly qualityLevels = signal<readonly QualityLevel[]>([]);
  /**
   * Undefined while the list is empty or shorter than the shared index asks for; `play` then falls
   * back to the camera's own address.
   */
  protected readonly qualityLevel = computed<QualityLevel | undefined>(
    () => this.qualityLevels()[this.qualityLevelIndex()()],
  );

  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  /**
   * Tells the running stream to read `qualityLevel` again, as a change of that signal alone does
   * not reach it.
   */
  private readonly qualityChange$ = new Subject<void>();

  ngAfterViewInit(): void {
    this.refreshImageStreamService.initRefreshStream(this.thingUID());
    const isVisible$ = this.watchVisibility(this.parentViewVisible$(), this.isFullscreen());
    combineLatest([isVisible$, this.hasAddress$])
      .pipe(
        switchMap(([isVisible, hasAddress]) => {
          // A hidden view gets an empty stream that sends no event, so an earlier 'playing' would
          // otherwise stay.
          this.state.set('waiting');
          if (isVisible && !hasAddress) this.checkAddress();
          // When either condition changes, `switchMap` drops the former stream and with it the
          // player's events, timers and pending restarts.
          return isVisible && hasAddress ? this.play() : EMPTY;
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((event) => {
        this.state.set(event);
        if (event !== 'playing') return;
        this.refreshImageStreamService.confirmLive(this.thingUID(), ItemCategory.VIDEO);
      });
  }

  ngOnDestroy(): void {
    this.refreshImageStreamService.destroyRefreshStream(this.thingUID(), ItemCategory.VIDEO);
  }

  protected toggleQualityLevel(): void {
    // With two sizes the index goes 0, 1, 0.
    this.qualityLevelIndex().update((index) => (index + 1) % this.qualityLevels().length);
    // Must follow the update, because the stream reads the index during this call.
    this.qualityChange$.next();
  }

  protected activateFullscreen(): void {
    // Hands over the signal itself and not its value, so a choice made in the large view is there
    // when the small one next starts.
    this.openFullscreen(ThingItemControlVideoComponent, {
      thingUID: this.thingUID(),
      qualityLevelIndex: this.qualityLevelIndex(),
    });
  }

  /** Plays the video. After a failure, it starts again when the gateway next reports an address. */
  private play(): Observable<VideoEvent> {
    // Kept outside `defer` so that the delay of `retry` can see which item the last attempt used.
    let item: Item | undefined;
    // `retry` subscribes again, and `defer` makes each attempt read the item and address anew. A
    // change of size restarts only the inner part, without loading the list again.
    return defer(() => {
      item = this.item();
      const address = this.address() ?? '';
      return this.loadQualityLevels(address).pipe(
        switchMap(() => this.qualityChange$.pipe(startWith(undefined))),
        switchMap(() => this.playFrom(this.qualityLevel()?.src ?? address)),
      );
    }).pipe(retry({ delay: () => this.waitForReport(item) }));
  }

  private loadQualityLevels(address: string): Observable<unknown> {
    return from(this.liveCameraService.loadText(address)).pipe(
      tap({
        next: (list) => this.qualityLevels.set(getQualityLevels(address, list)),
        // Only logs; the error goes on to `retry` in `play`.
        error: (error: unknown) => this.logWarning('Cannot access camera video:', error),
      }),
    );
  }

  /**
   * Each event replaces the timer of the one before. If 'waiting' comes at 0 s and 'playing' at 4
   * s, nothing fails; if 'waiting' comes again at 20 s and nothing follows, the stream fails at 30
   * s.
   */
  private playFrom(address: string): Observable<VideoEvent> {
    const fail = () => throwError(() => new Error('No data has come'));
    return this.videoPlayer.play(this.video().nativeElement, address).pipe(
      startWith('waiting' as const),
      switchMap((event) =>
        event === 'waiting'
          ? concat(of(event), timer(LONGEST_WAIT_FOR_DATA).pipe(switchMap(fail)))
          : of(event),
      ),
    );
  }

  private waitForReport(failed: Item | undefined): Observable<unknown> {
    this.state.set('waiting');
    this.checkAddress();
    // Compares records by identity. The stream repeats its latest item to a new subscriber, so a
    // report that arrived during the pause counts at once.
    const report$ = this.item$.pipe(filter((item) => item !== failed));
    return timer(WAIT_BEFORE_RESTART).pipe(
      switchMap(() => merge(report$, timer(LONGEST_WAIT_FOR_ADDRESS))),
      take(1),
    );
  }

  private checkAddress(): void {
    this.refreshImageStreamService.checkIfRefreshIsNeeded(this.thingUID(), ItemCategory.VIDEO);
  }

  private logWarning(...values: readonly unknown[]): void {
    Logger.log(LogLevel.WARNING, 'ThingItemControlVideoComponent', ...values);
  }
}
