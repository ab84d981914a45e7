/*
 * Draws each row as `count` equal blocks, coloured by the state that filled most of each, and
 * words the tip of a block. The blocks are computed once per render and shared by `barOf` and
 * `tipOf`, which find them again through one running number over all rows.
 */
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { momentText } from "@/widgets/chart/axes";
import { bandColor, bandLabel } from "../../../math/bands";
import { TouchTips } from "../TouchTips";
import { Lanes } from "./Lanes";
import styles from "./Timeline.module.css";
import { blocksOf, mostReadings, type StateRow, type TimeWindow } from "./timelineRows";

interface Props extends TimeWindow {
  rows: readonly StateRow[];
  count: number;
}

export const StatusBlocks = ({ rows, count, ...window }: Props) => {
  const blocks = rows.map(({ bands }) => blocksOf(bands, window, count));
  const tipOf = (place: number) => {
    const line = Math.floor(place / count);
    const [row, block] = [rows[line], blocks[line]?.[place % count]];
    if (!row || !block) return undefined;
    const [from, to] = [block.from, block.to].map((time) => momentText(time, window.end - window.start));
    if (block.state !== undefined) return `${from}–${to}: ${bandLabel(row.bind, block.state)}`;
    const [first] = row.bands;
    // A cut row has lost its oldest readings, so an empty block before its first band is told
    // apart from one in which nothing was reported.
    const isLeftOut = first?.isCut && block.from < first.from;
    return `${from} · ${isLeftOut ? S.avNewestOnly(numberText(mostReadings)) : S.avNothingReported}`;
  };
  const barOf = ({ bind }: StateRow, line: number) => (
    <div className={styles.blocks} data-many={count > 48 || undefined}>
      {[...blocks[line]!.entries()].map(([place, { state }]) => (
        <i
          key={place}
          data-place={line * count + place}
          style={state === undefined ? undefined : { background: bandColor(bind, state) }}
        />
      ))}
    </div>
  );
  return (
    <TouchTips tipOf={tipOf}>
      <Lanes {...window} rows={rows} barOf={barOf} />
    </TouchTips>
  );
};
