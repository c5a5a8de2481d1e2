/*
 * Opens as an empty navigation stack and pushes the introduction onto it once the registry has
 * loaded that component by name. The handler given to the modal is passed on to the introduction,
 * so that the introduction can end the modal.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit, viewChild } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { NavigationHeadlessComponent } from '@hb/base-ui/navigation';
import { ModalViewBase } from '@hb/base-ui/overlays';
import { WalkthroughRegistryService } from '../../registry/registries';

/** Fills the screen with the introduction of the walkthrough, on a stack of its own. */
@Component({
  selector: 'hb-walkthrough-introduction-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NavigationHeadlessComponent],
  template: `<hbb-navigation-headless [hasToastContainer]="false" />`,
  host: { '[attr.aria-label]': 'name()' },
})
export class WalkthroughIntroductionModalComponent extends ModalViewBase implements OnInit {
  private readonly registry = inject(WalkthroughRegistryService);
  private readonly navigation = viewChild.required(NavigationHeadlessComponent);

  onFinishHandler!: () => void;

  /** The heading of the introduction, which comes later. */
  protected readonly name = translate('WALKTHROUGH_INTRODUCTION.TITLE');

  async ngOnInit(): Promise<void> {
    const introduction = await this.registry.loadComponent('WalkthroughIntroductionComponent');
    // Without a component the modal would stay open and empty, so it is finished at once.
    if (!introduction) return this.onFinishHandler();
    // The introduction gets the very same function, and calling it there finishes this modal.
    const { onFinishHandler } = this;
    void this.navigation().pushComponent(introduction, { onFinishHandler });
  }
}
