import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, switchMap } from 'rxjs';
import { OrientationService, SvgIconComponent } from '@hb/base-ui/components';
import { NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { ButtonComponent } from '@hb/controls';
import { ENVIRONMENT } from '../../settings/environment';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import type { LoadableState } from '../../store/load-cases';
import type { Selector } from '../../store/slices';
import { LoadStatus } from '../../store/statuses';
import { StoreService } from '../../store/store.service';
import { AnimationComponent } from '../animation/animation.component';
import { DashboardStateComponent } from './dashboard-state.component';

/**
 * What the dashboards of all domains look like: a picture, a button to add something, the cards that
 * stand in this element, or why there are none. Where there is room, the page of one entry stands
 * beside them, which the dashboard opens with `openDetail()` of `DashboardBaseComponent`.
 */
@Component({
  selector: 'hb-dashboard-frame',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimationComponent,
    ButtonComponent,
    DashboardStateComponent,
    NavigationHeadlessComponent,
    NgTemplateOutlet,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './dashboard-frame.component.html',
  styleUrl: './dashboard-frame.component.scss',
  host: { '[class.hb-dashboard-frame--columns]': 'isTablet()' },
})
export class DashboardFrameComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);
  private readonly store = inject(StoreService);
  private readonly brandColor = inject(ENVIRONMENT).brandColorPrimary;

  /** Selects the domain's slice of the store, which knows how far the loading has come. */
  readonly slice = input.required<Selector<LoadableState<unknown>>>();
  readonly isEmpty = input.required<boolean>();
  /** The lines that stand in the place of the cards when there are none. */
  readonly emptyTextKeys = input.required<readonly string[]>();
  /** The id of the illustration above the cards. Beside a page there is no room for it. */
  readonly picture = input.required<string>();
  /** Says what the button adds. Without it there is none. */
  readonly addLabelKey = input<string | null>();
  readonly onAdd = output<void>();

  /** Whether the page of one entry stands beside the list. */
  readonly isTablet = inject(OrientationService).followTabletMode();
  private readonly stack = viewChild.required(NavigationHeadlessComponent);
  /** The stack beside the list. A phone has none. */
  readonly detailNavigation = computed(() => (this.isTablet() ? this.stack() : undefined));

  /** Whether the dashboard is in view. */
  readonly isInView$ = new BehaviorSubject(false);

  protected readonly status = this.store.signal((state) => this.slice()(state).status);
  /** Whether the last load of the list has failed. */
  readonly hasFailed = computed(() => this.status() === LoadStatus.Error);
  protected readonly hasLoaded = this.store.signal((state) => !!this.slice()(state).hasLoaded);
  protected readonly errorKey = this.store.signal((state) => this.slice()(state).requestError);
  /** In an empty home, the button that adds the first entry draws the eye. */
  protected readonly isButtonPulsing = computed(() => this.isEmpty() && this.hasLoaded());

  protected readonly colorSettings = {
    fillBrandOuter: this.brandColor,
    fillBrandInner: this.brandColor,
  };
  protected readonly picturePath = toSignal(
    toObservable(this.picture).pipe(
      switchMap((id) => this.illustrationLoader.loadIllustrationById(id)),
    ),
  );

  constructor() {
    toObservable(computed(() => this.isTablet() && !this.isEmpty())).subscribe((hasPage) => {
      if (!hasPage) this.closePages();
    });
  }

  private closePages(): void {
    while (this.stack().deleteComponentById(0));
  }
}
