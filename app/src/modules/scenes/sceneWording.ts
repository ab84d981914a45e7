/*
 * Turns the names stored in a scene, and the actions in it, into words for the screen. The
 * functions hold no state and read the texts when they are called.
 */
import { S } from "@/generated/S";
import type { SceneAction, SceneActionKind } from "./SceneAction";

/**
 * "home" isn't listed: it shares the fallback with unknown names, just as the icon itself does.
 */
export const sceneIconName = (icon: string): string =>
  new Map([
    ["bed", S.scIcBed],
    ["movie", S.scIcMovie],
    ["work", S.scIcWork],
    ["sun", S.scIcSun],
    ["party", S.scIcParty],
    ["away", S.scIcAway],
    ["power", S.scIcPower],
  ]).get(icon) ?? S.scIcHome;

/**
 * Likewise "brand" and unknown names are called blue, which matches the accent they are drawn in.
 */
export const sceneColorName = (color: string): string =>
  new Map([
    ["teal", S.scColTeal],
    ["amber", S.scColAmber],
    ["green", S.scColGreen],
    ["red", S.scColRed],
    ["indigo", S.scColIndigo],
  ]).get(color) ?? S.scColBlue;

export const sceneActionKindLabel = (kind: SceneActionKind): string =>
  ({ output: S.scKindOutput, dac: S.scKindAnalog, flag: S.scKindFlag, siren: S.scKindSiren })[kind];

/** What an action does to its device, in one line. */
export const summaryIn = ({ kind, index, value, level, seconds }: SceneAction): string => {
  // Comes before the on and off wording because an analog output is told by its level.
  if (kind === "dac") return S.aeAnalogTo(index, level);
  if (kind === "siren") return value ? S.aeSirenFor(seconds) : S.aeSirenStop;
  const state = value ? S.lnOn : S.lnOff;
  return kind === "flag" ? S.aeFlagTo(index, state) : S.aeOutputTo(index, state);
};
