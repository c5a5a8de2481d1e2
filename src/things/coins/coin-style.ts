export type CoinSize = 'large' | 'medium' | 'small' | 'extra-small';

/** The colour classes of a coin's layers, each a list for the `class` of one element. */
export interface CoinStyle {
  readonly coinStyle: string;
  /** The band that lies over a picture. */
  readonly overlayStyle: string;
  /** The large icon. A picture leaves no room for it. */
  readonly iconStyle: string;
}

/** A coin in the colour of its room: filled, or as a ring around a picture. */
export function createCoinStyle(
  color: string,
  iconColor: string | null,
  hasPicture: boolean,
): CoinStyle {
  const coinStyle = `${color}-border ${color}-background`;
  return hasPicture
    ? {
        coinStyle: `${coinStyle} room-white-text`,
        overlayStyle: `${color}-background room-white-text room-white-icon`,
        iconStyle: '',
      }
    : {
        coinStyle: `${coinStyle} ${color}-text`,
        overlayStyle: '',
        iconStyle: `${iconColor ?? 'room-white'}-icon`,
      };
}
