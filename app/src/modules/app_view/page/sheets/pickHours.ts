import { showActionSheet } from "@/config/themes";
import { S } from "@/generated/S";
import { lastHoursText } from "../../values/words";

const ranges = [1, 6, 12, 24, 7 * 24, 30 * 24];

export const rangeText = (hours: number | undefined): string =>
  hours === undefined ? S.avAsDesigned : lastHoursText(hours);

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
