/*
 * Ranks the live meters that draw power and shows each one's share of the total. The share goes to
 * the stylesheet as a custom property, next to the row's color. The component sorts nothing itself
 * and relies on the order it is given.
 */
import type { CSSProperties } from "react";
import { Ks, KsCard, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { powerText } from "../energyWording";
import { meterTitle, totalOf, type Meter } from "./Meter";
import styles from "./meters.module.css";

const { accent, success, warning, violet, teal, danger } = Ks.palette;
/**
 * Each row takes the color at its place, so the length of this list is also the limit on rows.
 */
const colors = [accent, success, warning, violet, teal, danger];

/** `live` comes with the highest power first. */
export function TopConsumers({ live }: { live: readonly Meter[] }) {
  // A missing power counts as 0 and drops out, as does a negative one. Filtering keeps the order,
  // so the first rows stay the highest.
  const drawing = live.filter(({ power = 0 }) => power > 0);
  // Summed before the list is cut to the colors, so the visible shares may add up to less than 1.
  // With 600, 300 and 100 W the first share is 0.6.
  const total = totalOf(drawing, "power");
  if (total === undefined) return null;
  return (
    <section aria-label={S.egLoadShare}>
      <KsSectionHeader title={S.egLoadShare} />
      <KsCard>
        <ol className={styles.consumers}>
          {drawing.slice(0, colors.length).map((meter, at) => (
            <li
              key={meter.id}
              style={{ "--color": colors[at], "--share": (meter.power ?? 0) / total } as CSSProperties}
            >
              <bdi className={styles.name}>{meterTitle(meter)}</bdi>
              <b dir="ltr">{powerText(meter.power)}</b>
            </li>
          ))}
        </ol>
      </KsCard>
    </section>
  );
}
