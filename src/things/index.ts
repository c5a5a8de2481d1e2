export { CoinCardComponent } from './coins/coin-card/coin-card.component';
export { CoinIconComponent } from './coins/coin-icon/coin-icon.component';
export { CoinImageComponent } from './coins/coin-image/coin-image.component';
export { type CoinSize } from './coins/coin-style';
export { ThingItemControlTemperatureButtonBarComponent } from './controls/temperature/thing-item-control-temperature-button-bar.component';
export { provideThings } from './provide-things';
export { ThingInfoModalService } from './thing-info-modal.service';
export { ThingItemTileComponent } from './tiles/thing-item-tile.component';
