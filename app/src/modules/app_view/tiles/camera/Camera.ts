import type { JsonObject } from "@kestrin/client";
import { round } from "@/utils/round";
import { webAddress } from "@/utils/webAddress";
import { numberOrNull } from "../../values/numbers";

const modes = ["snapshot", "mjpeg", "video", "embed"] as const;

/** What a camera tile's options say. */
export interface Camera {
  /** May hold a password, so it is never shown or logged. */
  readonly address: string | undefined;
  /** A mode that the app doesn't know gives one still picture. */
  readonly mode: (typeof modes)[number] | "still";
  /** Milliseconds from one snapshot to the next. */
  readonly period: number;
  readonly fit: "contain" | "cover";
  readonly muted: boolean;
  readonly controls: boolean;
  readonly overlay: boolean;
}

export const readCamera = ({ url, mode, refreshSec, fit, muted, controls, overlay }: JsonObject): Camera => ({
  address: webAddress(url),
  mode: typeof mode === "string" && mode ? (modes.find((known) => known === mode) ?? "still") : "snapshot",
  period: 1000 * Math.max(1, round(numberOrNull(refreshSec) || 5)),
  fit: fit === "cover" ? "cover" : "contain",
  muted: muted !== false,
  controls: controls === true,
  overlay: overlay !== false,
});
