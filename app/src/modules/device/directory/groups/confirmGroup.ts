import { ksConfirm } from "@/config/themes";
import { S } from "@/generated/S";
import { inTime } from "@/utils/inTime";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import type { Group } from "./Group";

const marksWithin = 3000;

/** @public One question for all members, when an output of any is marked or nobody can tell. */
export const confirmGroup = async (store: Pick<ChannelNamesStore, "load">, group: Group, on: boolean) => {
  const names = await inTime(store.load([...group.deviceIds]), marksWithin).catch(() => undefined);
  if (names && ![...names.values()].flat().some(({ confirm }) => confirm)) return true;
  return ksConfirm({
    title: on ? S.chConfirmOn(group.name) : S.chConfirmOff(group.name),
    message: S.chConfirmBody,
    confirmLabel: S.yes,
  });
};
