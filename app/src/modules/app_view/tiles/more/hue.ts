import { clamp } from "@/utils/round";

/** The pure colour of a hue in degrees, as "#rrggbb". */
export const colorOfHue = (hue: number): string => {
  const channel = (start: number) => {
    const sixth = (start + hue / 60) % 6;
    const strength = 1 - clamp(Math.min(sixth, 4 - sixth), 0, 1);
    return Math.round(255 * strength)
      .toString(16)
      .padStart(2, "0");
  };
  return `#${channel(5)}${channel(3)}${channel(1)}`;
};

/** The hue of "#rrggbb" in whole degrees; 0 for a grey. */
export const hueOf = (color: string): number => {
  const channel = (at: number) => Number.parseInt(color.slice(at, at + 2), 16);
  const [red, green, blue] = [channel(1), channel(3), channel(5)];
  const most = Math.max(red, green, blue);
  const spread = most - Math.min(red, green, blue);
  if (spread === 0) return 0;
  const [start, lead] =
    most === red ? [0, green - blue] : most === green ? [2, blue - red] : [4, red - green];
  return Math.round(360 + 60 * (start + lead / spread)) % 360;
};
