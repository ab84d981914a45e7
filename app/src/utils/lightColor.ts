/** The colour of a light, without its brightness. */
export interface LightColor {
  /** In degrees, from 0 for red. */
  readonly hue: number;
  /** From 0 for white to 1. */
  readonly saturation: number;
}

/** Each from 0 to 255. */
export interface Rgb {
  readonly r: number;
  readonly g: number;
  readonly b: number;
}

/** A light's level from 0 to 255 in percent, and back. */
export const percentOf = (level: number): number => Math.round((level * 100) / 255);
export const levelOf = (percent: number): number => Math.round((percent * 255) / 100);

export const rgbOf = ({ hue, saturation }: LightColor): Rgb => {
  const channel = (turn: number) => {
    const sixth = (turn + hue / 60) % 6;
    return Math.round(255 * (1 - saturation * Math.max(0, Math.min(sixth, 4 - sixth, 1))));
  };
  return { r: channel(5), g: channel(3), b: channel(1) };
};

export const lightColorOf = ({ r, g, b }: Rgb): LightColor => {
  const most = Math.max(r, g, b);
  const spread = most - Math.min(r, g, b);
  if (spread === 0) return { hue: 0, saturation: 0 };
  const sixth = most === r ? (g - b) / spread : most === g ? (b - r) / spread + 2 : (r - g) / spread + 4;
  return { hue: (sixth * 60 + 360) % 360, saturation: spread / most };
};

export const cssColorOf = (color: LightColor): string => {
  const { r, g, b } = rgbOf(color);
  return `rgb(${r} ${g} ${b})`;
};
