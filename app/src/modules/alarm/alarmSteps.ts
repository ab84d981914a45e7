import AckIcon from "~icons/material-symbols/done-rounded";
import ClearIcon from "~icons/material-symbols/clear-all-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import type { AlarmRow } from "./AlarmRow";

/** The two steps that end an alarm. They look the same on a card, under a swipe and in the detail. */
export const alarmSteps = {
  ack: { label: () => S.acknowledge, icon: AckIcon, color: Ks.palette.accent, fill: Ks.palette.brand },
  clear: { label: () => S.alClear, icon: ClearIcon, color: Ks.palette.success, fill: "#137a55" },
};

export type AlarmStep = keyof typeof alarmSteps;

export const allSteps: readonly AlarmStep[] = ["ack", "clear"];

/** The steps that this user can still take. */
export const openSteps = (alarm: AlarmRow, can: (feature: string) => boolean): AlarmStep[] => {
  if (alarm.cleared) return [];
  return allSteps.filter((step) => can(`alarm.${step}`) && !(step === "ack" && alarm.acknowledged));
};
