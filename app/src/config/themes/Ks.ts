/** Colours that code computes with; the same values are custom properties in tokens.css. */
export const palette = {
  brand: "#415fe0",
  brandEnd: "#6d50e0",
  accent: "#4a6cff",
  success: "#22c58b",
  warning: "#ffb020",
  danger: "#ff5a65",
  violet: "#7c5cff",
  teal: "#18c8c8",
  navy: "#0b1020",
} as const;

type Channels = readonly [red: number, green: number, blue: number, alpha: number];

const channels = (color: string): Channels => {
  const digits = color.replace("#", "");
  const full = digits.length < 6 ? digits.replace(/./g, "$&$&") : digits;
  const at = (index: number) => Number.parseInt(full.slice(index, index + 2) || "ff", 16) / 255;
  const read: Channels = [at(0), at(2), at(4), at(6)];
  if (read.some(Number.isNaN)) throw new TypeError(`Not a hex colour: ${color}`);
  return read;
};

const hex = ([red, green, blue, alpha]: Channels) => {
  const two = (value: number) =>
    Math.round(Math.min(1, Math.max(0, value)) * 255)
      .toString(16)
      .padStart(2, "0");
  return `#${two(red)}${two(green)}${two(blue)}${alpha < 1 ? two(alpha) : ""}`;
};

/** `from` with the share `t` of `to`. Colours here are hex: #rgb, #rrggbb or #rrggbbaa. */
export const mix = (from: string, to: string, t: number): string => {
  const [a, b] = [channels(from), channels(to)];
  const step = (index: 0 | 1 | 2 | 3) => a[index] * (1 - t) + b[index] * t;
  return hex([step(0), step(1), step(2), step(3)]);
};

/** The colour at an opacity of its own, whatever it had before. */
export const fade = (color: string, opacity: number): string => {
  const [red, green, blue] = channels(color);
  return hex([red, green, blue, opacity]);
};

const luminance = (color: string) => {
  const linear = (value: number) => (value <= 0.03928 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4);
  const [red, green, blue] = channels(color);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
};

export const contrast = (one: string, other: string): number => {
  const [a, b] = [luminance(one), luminance(other)];
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
};

export const accentGradient = (color: string): string =>
  `linear-gradient(135deg, ${color}, ${mix(color, palette.violet, 0.35)})`;

export const deep = (color: string): string => mix(color, palette.navy, 0.45);

/** What to write on a surface filled with `color`. */
export const onColor = (color: string): string => (luminance(color) > 0.3 ? "#11151f" : "#ffffff");

/** `color`, moved toward black or white until it reads well on a card tinted with it. */
export const readable = (color: string, dark: boolean): string => {
  const opaque = fade(color, 1);
  const surface = mix(dark ? "#181c28" : "#ffffff", opaque, 0.2);
  const target = dark ? "#ffffff" : "#000000";
  let candidate = opaque;
  for (let step = 1; step < 20 && contrast(candidate, surface) < 4.6; step++)
    candidate = mix(opaque, target, step * 0.05);
  return candidate;
};

const inks = new Map<string, string>();

/** Any CSS `color` for text on a surface tinted with it; follows the theme of the element that uses it. */
export const ink = (color: string): string => {
  // Only the engine can resolve a custom property. The quiet grey of dark pages is a translucent white, which must not
  // end up brighter than a colour.
  if (!color.startsWith("#"))
    return `light-dark(lch(from ${color} min(l, 38) c h / 1), lch(from ${color} clamp(74, l, 82) c h / 1))`;
  let pair = inks.get(color);
  if (!pair) {
    pair = `light-dark(${readable(color, false)}, ${readable(color, true)})`;
    inks.set(color, pair);
  }
  return pair;
};

export const gridColumns = (width: number, { phone = 2, tablet = 3, large = 4 } = {}): number =>
  width >= 1080 ? large : width >= 720 ? tablet : phone;
