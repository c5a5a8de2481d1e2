import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { AnimatedIconComponent } from '@hb/base-ui/components';
import { IllustrationLoaderService } from '@hb/core/storage';
import type { ScenarioTemplateSection } from '@hb/scenarios/data';

/** A card that says with a picture and a few words what the tasks in it are about. */
@Component({
  selector: 'hb-task-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AnimatedIconComponent, TranslatePipe],
  template: `
    <div class="picture">
      @if (drawing()?.animation; as animation) {
        <hbb-animated-icon
          [animationData]="animation"
          [height]="140"
          [autoplay]="true"
          [loop]="true"
        />
      } @else if (drawing()?.path; as path) {
        <img alt="" [src]="path" />
      }
    </div>
    <h2>{{ section()?.label ?? texts() + '.HEADING' | translate }}</h2>
    <p>{{ section()?.description ?? texts() + '.DESCRIPTION' | translate }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding: 16px 0;
      border-radius: 12px;
      background: var(--surface-color);
    }

    .picture {
      height: 140px; // Also before it is found, so that nothing moves then.
    }

    img {
      display: block;
      width: 100%;
      max-width: 320px;
      height: 100%;
      margin: 0 auto;
      object-fit: contain;
    }

    h2 {
      padding: 16px 16px 0;
      font-size: 20px;
    }

    p {
      padding: 4px 16px 8px;
      color: var(--font-color-secondary);
    }
  `,
})
export class TaskSectionComponent {
  private readonly illustrationLoader = inject(IllustrationLoaderService);

  /** Texts and picture of the template, in place of the usual ones. */
  readonly section = input<ScenarioTemplateSection>();
  /** What the keys of the usual texts begin with. */
  readonly texts = input.required<string>();
  /** The id of the usual picture. */
  readonly illustration = input.required<string>();

  protected readonly drawing = toSignal(
    toObservable(computed(() => this.section()?.imagePath ?? this.illustration())).pipe(
      switchMap((id) => this.illustrationLoader.loadDrawing(id)),
    ),
  );
}
