/*
 * Asks the gateway for the networks that the new device has found and lists them for a tap. The
 * request starts with the page and can be repeated after a failure. `wifiList` and `hasFailed`
 * together decide what shows: a filled list wins, then the failure with its retry, then a text for
 * loading or for an empty result. A tap saves the network and then sends the action that leads on.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SvgIconComponent } from '@hb/base-ui/components';
import { Read } from '@hb/base-ui/util';
import { ListViewComponent, ListViewContentItemComponent } from '@hb/controls';
import { createMessage } from '@hb/core/backend';
import { LoadStateComponent, PendingSpinnerComponent } from '@hb/core/navigation';
import { BindingRequestType, ThingBindingService, type ThingWizardAction } from '@hb/pairing/data';
import { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';

interface WifiNetwork {
  readonly ssid: string;
  /** In percent, as a text or a number. */
  readonly signal?: unknown;
}

/**
 * The start of three keys, which end in FAILED, NO_WIFIS_FOUND or LOADING.
 */
const TEXT = 'THING_BINDING_WIZARD.INPUT_WIFI_LIST.PLACEHOLDER_MESSAGE_';
/**
 * Names only `ssid` as a field to read. Further fields of a network, such as its encryption, stay
 * on the object and are saved with it.
 */
const readNetworks = Read.list(Read.record<WifiNetwork>({ ssid: Read.text }));

/** The wireless networks that the new device can see, the strongest first. */
@Component({
  selector: 'hb-thing-wizard-input-wifi-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    ListViewComponent,
    ListViewContentItemComponent,
    LoadStateComponent,
    PendingSpinnerComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  template: `
    @if (wifiList()?.length) {
      <hbc-list-view breakLine>
        @for (network of wifiList(); track $index) {
          <hbc-list-view-content-item [itemText]="network.ssid" (onClick)="onWifiSelect(network)">
            <hbb-svg-icon class="front-content" [id]="getWifiIcon(network)" [size]="32" />
            <hbb-svg-icon class="back-content" id="chevron" [size]="24" />
          </hbc-list-view-content-item>
        }
      </hbc-list-view>
    } @else if (hasFailed()) {
      <hb-load-state hasFailed [textKey]="TEXT + 'FAILED'" (retried)="load()" />
    } @else {
      <p class="hb-thing-wizard-input-wifi-list__placeholder" role="status">
        {{ placeholderKey() | translate }}
      </p>
      <hb-pending-spinner [isShown]="!wifiList()" />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 16px;
      align-items: center;
    }

    hbc-list-view {
      align-self: stretch;
    }

    .hb-thing-wizard-input-wifi-list__placeholder {
      color: var(--font-color-secondary);
      font-weight: bold;
      text-align: center;
    }
  `,
})
export class ThingWizardInputWifiListComponent
  extends ThingWizardInputBaseComponent
  implements OnInit
{
  private readonly bindingService = inject(ThingBindingService);

  readonly onItemChosenAction = input<ThingWizardAction | null>(null);

  protected readonly TEXT = TEXT;
  /** Null while the device is looking, and when nobody knows what it has found. */
  protected readonly wifiList = signal<readonly WifiNetwork[] | null>(null);
  protected readonly hasFailed = signal(false);

  ngOnInit(): void {
    // The page may offer another way on, so it never waits for the list.
    this.validChange(true);
    this.load();
  }

  /**
   * Also the retry. Taking back the failure first brings the loading text and the spinner again,
   * since the list is still null then.
   */
  protected load(): void {
    this.hasFailed.set(false);
    const uid = this.bindingService.getThingUID();
    this.bindingService
      .gatewayCustomRepositoryRequest(createMessage(BindingRequestType.GET_WIFI_LIST, uid))
      .subscribe(({ success, response }) => {
        // The list stays null here, so that a failed request is not shown as "no networks found".
        if (!success) return this.hasFailed.set(true);
        // A successful answer may be null or lack a usable list. Both end as an empty list, which
        // tells users that nothing was found and stops the spinner.
        const { content } = (response ?? {}) as { content?: unknown };
        const networks = readNetworks(content, 'networks') ?? [];
        // Signals of "20", 80 and "51" come out as 80, 51, 20.
        this.wifiList.set(networks.toSorted((a, b) => getStrength(b) - getStrength(a)));
      });
  }

  protected readonly placeholderKey = () =>
    `${TEXT}${this.wifiList() ? 'NO_WIFIS_FOUND' : 'LOADING'}`;

  protected readonly getWifiIcon = getWifiIcon;

  /**
   * Saves the whole network and not just its name, so that later steps can use its other fields.
   * The variable goes out before the action that leads on. Without a configured action, one of the
   * type `popup` is sent.
   */
  protected onWifiSelect(network: WifiNetwork): void {
    this.saveInput(network);
    this.actionService.sendThingWizardAction(this.onItemChosenAction() ?? { type: 'popup' });
  }
}

/** A network without a signal strength counts as the strongest. */
function getStrength({ signal }: WifiNetwork): number {
  // Going through a text lets numbers and texts share one path: 80 and "80" both give 80. A
  // missing signal becomes the text "undefined", which parses to NaN.
  const strength = Number.parseInt(String(signal), 10);
  return Number.isNaN(strength) ? Number.MAX_SAFE_INTEGER : strength;
}

/**
 * Counts the limits that the strength exceeds: 80 gives `wifi-3`, 51 gives `wifi-2`, and 20 gives
 * `wifi-0`. A limit itself is not exceeded, so 50 gives `wifi-1`.
 */
function getWifiIcon(network: WifiNetwork): string {
  const strength = getStrength(network);
  // An unknown strength sorts first but does not get the icon of a full signal, which the count
  // below would give it.
  if (strength === Number.MAX_SAFE_INTEGER) return 'wifi-2';
  return `wifi-${[75, 50, 25].filter((limit) => strength > limit).length}`;
}
