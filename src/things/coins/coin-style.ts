export type CoinSize = 'large' | 'medium' | 'small' | 'extra-small';

/** The colour classes of a coin's layers, each a list for the `class` of one element. */
export interface CoinStyle {
  readonly coinStyle: string;
  readonly iconStyle: string;
  /** The style of the band behind the value, which shows only on a picture. */
  readonly overlayStyle: string;
}

/** A coin filled with a colour, given as the stem of its classes. */
export function createCoinStyle(color: string, iconColor = 'room-white'): CoinStyle {
  return {
    coinStyle: `${color}-border ${color}-background room-white-text`,
    iconStyle: `${iconColor}-icon`,
    overlayStyle: `${color}-background room-white-text`,
  };
}

/** The style of a switch: filled while it is on, and without colour while its state is unknown. */
export function createSwitchStyle(color: string, isOn: boolean | null): CoinStyle {
  if (isOn) return createCoinStyle(color);
  if (isOn === null) return { coinStyle: '', iconStyle: '', overlayStyle: '' };
  return {
    coinStyle: `${color}-border room-white-background ${color}-text`,
    iconStyle: `${color}-icon`,
    overlayStyle: `room-white-background ${color}-text`,
  };
}
