/* Parts of a thing's page that few things have. They are one file, loaded with the first page. */
export { ConnectedThingsComponent } from './connected-things.component';
export { ThingConfigurationCommandComponent } from './thing-configuration-command.component';
export { ThingConfigurationParameterEnumerationComponent } from './thing-configuration-enumeration.component';
export { ThingConfigurationWizardComponent } from './thing-configuration-wizard.component';
export { ThingDetailDeleteComponent } from './thing-detail-delete.component';
export { ThingDetailItemListComponent } from './thing-detail-item-list.component';
export { ThingDetailItemValueDelegationEditComponent } from './thing-detail-item-value-delegation-edit.component';
export { ThingDetailItemValueDelegationListComponent } from './thing-detail-item-value-delegation-list.component';
export { ThingDetailPropertyComponent } from './thing-detail-property.component';
export { ThingDetailScenarioListComponent } from './thing-detail-scenario-list.component';
export { ThingFirmwareUpdateDetailComponent } from './thing-firmware-update-detail.component';
