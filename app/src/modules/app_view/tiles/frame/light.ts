import * as Ks from "@/config/themes/Ks";

/** `soft` is a faint tint under the usual colours; `full` fills the tile, and its content changes colour. */
export type AppLight = "none" | "soft" | "full";

export const appOnFill = Ks.onColor;

/** The fill of a lit tile: a colour that carries white text is darkened until that reads well. */
export const appLitFill = (color: string): string => {
  let fill = color;
  if (appOnFill(color) !== "#ffffff") return fill;
  for (let step = 0; step < 16 && Ks.contrast(fill, "#ffffff") < 5.6; step++)
    fill = Ks.mix(fill, "#000000", 0.06);
  return fill;
};

export const fillOf = (color: string) => ({ backgroundColor: appLitFill(color), color: appOnFill(color) });
