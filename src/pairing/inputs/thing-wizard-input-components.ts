import type { Type } from '@angular/core';
import type { WizardStepInput } from '@hb/pairing/data';
import type { ThingWizardInputBaseComponent } from './thing-wizard-input-base.component';
import { ThingWizardInputEnumListComponent } from './thing-wizard-input-enum-list.component';
import { ThingWizardInputItemValueDelegatorReceiverListComponent } from './thing-wizard-input-item-value-delegator-receiver-list.component';
import { ThingWizardInputTextComponent } from './thing-wizard-input-text.component';
import { ThingWizardInputWifiListComponent } from './thing-wizard-input-wifi-list.component';

/** What a page shows for each type of field. A newer document may name others. */
export const thingWizardInputComponents: Readonly<
  Record<WizardStepInput['type'], Type<ThingWizardInputBaseComponent>>
> = {
  TEXT: ThingWizardInputTextComponent,
  WIFI_LIST: ThingWizardInputWifiListComponent,
  ENUM_LIST: ThingWizardInputEnumListComponent,
  ITEM_VALUE_DELEGATOR_RECEIVER_LIST: ThingWizardInputItemValueDelegatorReceiverListComponent,
};
