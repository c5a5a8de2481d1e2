export { LocalConfigurationService } from './local-configuration.service';
