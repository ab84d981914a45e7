import { S } from "@/generated/S";
import { momentText } from "@/widgets/chart/axes";
import { bandColor, bandLabel } from "../../../math/bands";
import { TouchTips } from "../TouchTips";
import { Lanes } from "./Lanes";
import styles from "./Timeline.module.css";
import { blocksOf, type StateRow, type TimeWindow } from "./timelineRows";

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
    return block.state === undefined
      ? `${from} · ${S.avNothingReported}`
      : `${from}–${to}: ${bandLabel(row.bind, block.state)}`;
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
