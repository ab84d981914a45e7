import { showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";

const ranges = [1, 6, 12, 24, 7 * 24, 30 * 24];

export const rangeText = (hours: number | undefined): string => {
  if (hours === undefined) return S.avAsDesigned;
  return hours > 24 && hours % 24 === 0 ? S.avLastDays(hours / 24) : S.avLastHours(hours);
};

/** Asks how far back the charts of the page look. Undefined is the design's own range. */
export const pickHours = (
  chosen: number | undefined,
  designed: number | undefined,
  onPick: (hours: number | undefined) => void,
) =>
  showActionSheet({
    title: S.avTimeRange,
    actions: [undefined, ...ranges].map((hours) => ({
      label: rangeText(hours),
      detail: hours === undefined && designed !== undefined ? rangeText(designed) : undefined,
      checked: hours === chosen,
      onSelect: () => onPick(hours),
    })),
  });
