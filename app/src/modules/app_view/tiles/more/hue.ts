import { lightColorOf, rgbOf } from "@/utils/lightColor";

/** The pure colour of a hue in degrees, as "#rrggbb". */
export const colorOfHue = (hue: number): string => {
  const { r, g, b } = rgbOf({ hue, saturation: 1 });
  return `#${[r, g, b].map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;
};

/** The hue of "#rrggbb" in whole degrees; 0 for a grey. */
export const hueOf = (color: string): number => {
  const channel = (at: number) => Number.parseInt(color.slice(at, at + 2), 16);
  return Math.round(lightColorOf({ r: channel(1), g: channel(3), b: channel(5) }).hue) % 360;
};
