/*
 * Shows a camera's current picture by loading one after the other, and offers saving, a fullscreen
 * view and a change of the camera's mode. Visibility and address together steer one loop: `follow`
 * loads, pauses and loads again, and each picture ends up in `currentImage`. A failure empties the
 * picture, has the address checked and lengthens the wait. The mode takes a separate path, from
 * the thing's configuration into `cameraMode` and back through ThingActions.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  OnDestroy,
  OnInit,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import {
  combineLatest,
  defer,
  EMPTY,
  type Observable,
  repeat,
  retry,
  switchMap,
  timer,
} from 'rxjs';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Logger, LogLevel, NumberUtils } from '@hb/base-ui/util';
import { ButtonComponent } from '@hb/controls';
import {
  ItemCategory,
  LiveCameraService,
  RefreshImageStreamService,
  ThingActions,
} from '@hb/things/data';
import { ThingItemControlBaseComponent } from '../../controls/base/thing-item-control-base.component';
import { LoadingPictureComponent } from '../loading-picture.component';
import { injectFullscreen } from '../open-fullscreen';
import { injectImageSaver } from '../save-image';
import { injectVisibilityWatch } from '../watch-visibility';
import {
  type CameraMode,
  findCameraMode,
  findModeParameter,
  getNextCameraMode,
} from './camera-mode';

/**
 * Milliseconds between the end of one load and the start of the next, so a slow camera does not
 * get overlapping requests.
 */
const WAIT_AFTER_PICTURE = 250;
/** The pause before the next attempt, in seconds, by the number of failures in a row. */
const waits = NumberUtils.generateFibonacciRowSubset(1, 8);

/** The picture of a camera as of now, again and again for as long as somebody can see it. */
@Component({
  selector: 'hb-thing-item-control-camera',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [ButtonComponent, LoadingPictureComponent, SvgIconComponent, TranslatePipe],
  templateUrl: './thing-item-control-camera.component.html',
  styleUrl: './thing-item-control-camera.component.scss',
  host: { '[class.camera-control--fullscreen]': 'isFullscreen()' },
})
export class ThingItemControlCameraComponent
  extends ThingItemControlBaseComponent
  implements OnInit, OnDestroy
{
  private readonly destroyRef = inject(DestroyRef);
  private readonly liveCameraService = inject(LiveCameraService);
  private readonly openFullscreen = injectFullscreen();
  private readonly refreshImageStreamService = inject(RefreshImageStreamService);
  private readonly thingActions = inject(ThingActions);
  private readonly watchVisibility = injectVisibilityWatch();

  protected readonly imageSaver = injectImageSaver();

  readonly isFullscreen = input(false);
  /** The picture to begin with, until the camera sends a newer one. */
  readonly firstImage = input<string | null>(null);

  /** Null while the camera does not answer. */
  protected readonly currentImage = linkedSignal(this.firstImage);

  private readonly modeParameter = computed(() => findModeParameter(this.thing()));
  /** Absent for cameras without modes. At a value that is unknown here, the last mode stays. */
  protected readonly cameraMode = linkedSignal<unknown, CameraMode | undefined>({
    // After a refusal, the parameter is still the same, but the mode that was shown has to go back.
    source: () => [this.modeParameter(), this.thingService.refusedParameter()],
    // Runs after a refusal too, since the source yields a new array each time. It then reads the
    // mode from the parameter again, which replaces the one set by `cycleCameraMode`.
    computation: (_, previous) => findCameraMode(this.modeParameter()) ?? previous?.value,
  });

  private readonly address = computed(() =>
    this.liveCameraService.getAddress(this.thing(), ItemCategory.IMAGE),
  );
  private readonly address$ = toObservable(this.address);

  ngOnInit(): void {
    this.refreshImageStreamService.initRefreshStream(this.thingUID());
    const isVisible$ = this.watchVisibility(this.parentViewVisible$(), this.isFullscreen());
    // Any change of visibility or address ends the running loop through switchMap, along with its
    // pending wait. A hidden view therefore loads nothing, and a new address is tried at once
    // instead of after the pause.
    combineLatest([isVisible$, this.address$])
      .pipe(
        switchMap(([isVisible]) => (isVisible ? this.follow(this.address()) : EMPTY)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((image) => {
        this.refreshImageStreamService.confirmLive(this.thingUID(), ItemCategory.IMAGE);
        this.currentImage.set(image);
      });
  }

  ngOnDestroy(): void {
    this.refreshImageStreamService.destroyRefreshStream(this.thingUID(), ItemCategory.IMAGE);
  }

  protected savePhoto(image: string): void {
    void this.imageSaver.save(image, this.thing()!);
  }

  /**
   * Shows the next mode before the backend has answered, so that a further tap continues from
   * there: AUTO, DAY, NIGHT, then AUTO again.
   */
  protected cycleCameraMode(mode: CameraMode): void {
    const parameter = this.modeParameter();
    if (!parameter || this.thingCommandsDisabled()) return;
    const next = getNextCameraMode(mode);
    this.cameraMode.set(next);
    this.thingActions.changeThingConfigurationParameter(parameter.uid, next.name);
  }

  /**
   * The new view starts with the picture on display here, so it need not stay empty until its own
   * first load is done.
   */
  protected activateFullscreen(): void {
    this.openFullscreen(ThingItemControlCameraComponent, {
      thingUID: this.thingUID(),
      firstImage: this.currentImage(),
    });
  }

  /**
   * Without an address the stream ends after asking for a check. It starts again when `address$`
   * brings an address. Otherwise it does not complete by itself: defer makes a new request for
   * each round, and repeat and retry both subscribe again. With `resetOnSuccess`, one picture that
   * arrives sets the count of failures back, so the next failure waits briefly again.
   */
  private follow(address: string | undefined): Observable<string> {
    if (!address) {
      this.checkAddress();
      return EMPTY;
    }
    return defer(() => this.liveCameraService.loadPicture(address)).pipe(
      repeat({ delay: WAIT_AFTER_PICTURE }),
      retry({ delay: (_, failures) => this.waitAfterFailure(failures), resetOnSuccess: true }),
    );
  }

  /**
   * Clears the picture first, so that an old one does not pass for live during the pause. The
   * index is capped at the last entry of `waits`, which serves for all further failures.
   */
  private waitAfterFailure(failures: number): Observable<unknown> {
    const tag = 'ThingItemControlCameraComponent';
    Logger.log(LogLevel.WARNING, tag, 'Could not load camera image');
    this.currentImage.set(null);
    this.checkAddress();
    return timer(1000 * waits[Math.min(failures, waits.length - 1)]);
  }

  private checkAddress(): void {
    this.refreshImageStreamService.checkIfRefreshIsNeeded(this.thingUID(), ItemCategory.IMAGE);
  }
}
