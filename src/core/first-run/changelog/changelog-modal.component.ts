import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { startWith, switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { TranslateIfKeyPipe } from '@hb/base-ui/util';
import { ButtonComponent, MessageModalBase } from '@hb/controls';
import { IllustrationLoaderService } from '../../storage/illustration-loader.service';
import { type ChangelogEntry, ChangelogType } from './changelog-entry';
import { ChangelogListComponent } from './changelog-list.component';

const imageIds: Readonly<Record<string, string>> = {
  [ChangelogType.APP]: 'update-smartphone',
  [ChangelogType.BACKEND]: 'update-backend',
  [ChangelogType.GATEWAY]: 'update-gateway',
};

/** New releases, one after the other. */
@Component({
  selector: 'hb-changelog-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AnimatedIconComponent,
    ButtonComponent,
    ChangelogListComponent,
    TranslateIfKeyPipe,
    TranslatePipe,
  ],
  templateUrl: './changelog-modal.component.html',
  styleUrl: './changelog-modal.component.scss',
  host: { '[attr.aria-label]': 'name()' },
})
export class ChangelogModalComponent extends MessageModalBase {
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  readonly changelogs = input.required<readonly ChangelogEntry[]>();

  protected readonly name = translate('CHANGELOG.NAV_TITLE');
  /** The releases that the user has not passed yet. */
  protected readonly remaining = linkedSignal(() => this.changelogs());
  protected readonly currentChangelog = computed(() => this.remaining()[0]);
  protected readonly drawing = toSignal(
    toObservable(this.currentChangelog).pipe(
      switchMap((release) =>
        this.illustrationLoader.loadDrawing(getIllustrationId(release)).pipe(startWith(undefined)),
      ),
    ),
  );

  protected showNext(): void {
    this.remaining.update(([, ...others]) => others);
  }
}

function getIllustrationId({ animationId, imageId, type }: ChangelogEntry): string {
  return animationId || imageId || (imageIds[type ?? ''] ?? imageIds[ChangelogType.APP]);
}
