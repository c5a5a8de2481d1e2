import { computed, Directive, inject, input } from '@angular/core';
import { ThingService, ThingViewConfigService } from '@hb/things/data';

/** The base of the sections in which users set up a thing. */
@Directive()
export abstract class ThingConfigurationBaseComponent {
  private readonly thingService = inject(ThingService);
  private readonly viewConfigService = inject(ThingViewConfigService);

  readonly thingUID = input.required<string>();
  /** The item that holds the setting; null when the thing itself does. */
  readonly itemUID = input<string | null>(null);

  protected readonly thing = computed(() => this.thingService.thing(this.thingUID())());
  /** Whether the thing takes no commands now. */
  protected readonly thingCommandsDisabled = computed(() => {
    const thing = this.thing();
    return thing !== undefined && !this.viewConfigService.areThingCommandsAllowed(thing);
  });
}
