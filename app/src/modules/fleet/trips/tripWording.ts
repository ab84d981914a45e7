import type { JsonObject } from "@kestrin/client";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { fromTo } from "@/utils/locale/texts";
import * as read from "@/utils/read";
import { fixed } from "@/utils/fixed";
import { scoreColor } from "../office/figures";

export type Trip = ReturnType<typeof readTrip>;

export const readTrip = (json: JsonObject) => ({
  startTs: read.time(json["startTs"]),
  endTs: read.time(json["endTs"]),
  distanceKm: read.decimal(json["distanceKm"]) ?? 0,
  durationSec: read.whole(json["durationSec"]) ?? 0,
  maxSpeed: read.whole(json["maxSpeed"]) ?? 0,
  overspeedCount: read.whole(json["overspeedCount"]) ?? 0,
  harshCount: (read.whole(json["harshAccel"]) ?? 0) + (read.whole(json["harshBrake"]) ?? 0),
  score: read.decimal(json["score"]),
  costEst: read.decimal(json["costEst"]),
});

const when = (time: number | undefined, style: "day" | "time24") =>
  time === undefined ? "" : dateText(time, style);

export const tripTitle = ({ startTs, endTs }: Trip): string =>
  `${when(startTs, "day")} · ${fromTo(when(startTs, "time24"), when(endTs, "time24"))}`;

export function tripLine({ distanceKm, durationSec, maxSpeed }: Trip): string {
  const minutes = Math.floor(Math.max(0, durationSec) / 60);
  const hours = minutes >= 60 ? `${S.auDurH(Math.floor(minutes / 60))} ` : "";
  return S.fxTripLine(fixed(distanceKm), hours + S.auDurM(minutes % 60), maxSpeed);
}

export const tripTags = ({ overspeedCount, harshCount, score, costEst }: Trip) =>
  [
    overspeedCount > 0 && { label: S.fxOverspeedCount(overspeedCount), color: Ks.palette.warning },
    harshCount > 0 && { label: S.fxHarshCount(harshCount), color: Ks.palette.danger },
    score !== undefined && { label: S.fxScore(fixed(score, 0)), color: scoreColor(score) },
    costEst !== undefined && { label: S.fxCost(fixed(costEst, 0)), color: Ks.palette.teal },
  ].filter((tag) => tag !== false);
