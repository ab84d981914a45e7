/*
 * Shows progress indicators, tiles with an entrance effect, a small bar chart and page skeletons,
 * all from fixed sample data. Two pieces of state drive it: a counter that makes the tiles arrive
 * again, and the skeleton kind, which the chips at the end pick.
 */
import { useState } from "react";
import {
  KsAppearIn,
  KsButton,
  KsCard,
  KsChartSemantics,
  KsChip,
  KsCircularProgress,
  KsCountText,
  KsLinearProgress,
  KsSkeletonPage,
  KsTileGrid,
  type KsSkeletonKind,
} from "@/config/themes";
import { Row } from "../Row";
import styles from "./figures.module.css";

export const title = "Loading and arriving";

const kinds: KsSkeletonKind[] = ["list", "grid", "detail", "form", "chart"];
/**
 * Each value is the React key of its bar and, doubled, its height in percent, so 42 gives 84%. The
 * values must stay distinct, and at 50 or less for a bar to fit the chart.
 */
const readings = [12, 18, 16, 24, 31, 28, 36, 42];
const figures = [
  ["Moisture", "42%"],
  ["Air", "24.6°C"],
  ["Today", "1.85 kWh"],
  ["Next run", "10:30"],
] as const;

export default function Loading() {
  const [kind, setKind] = useState<KsSkeletonKind>("detail");
  // Serves as the grid's `key`: a new number makes React drop the tiles and mount new ones, which
  // starts their entrance over.
  const [round, setRound] = useState(0);
  return (
    <>
      <Row>
        <KsCircularProgress />
        <KsCircularProgress value={0.7} />
        <div style={{ display: "grid", flex: 1, gap: 16 }}>
          <KsLinearProgress />
          <KsLinearProgress value={0.7} />
        </div>
      </Row>
      <div>
        <KsTileGrid key={round} maxTile={260} ratio={1.6}>
          {figures.map(([name, text], index) => (
            <KsAppearIn key={name} index={index}>
              <KsCard className={styles.tile}>
                <KsCountText text={text} className={styles.figure} />
                <span className={styles.name}>{name}</span>
              </KsCard>
            </KsAppearIn>
          ))}
        </KsTileGrid>
      </div>
      <KsButton look="outlined" onClick={() => setRound(round + 1)}>
        Arrive again
      </KsButton>
      <KsCard>
        <KsChartSemantics label="Moisture" values={readings} unit="%">
          <div className={styles.chart}>
            {readings.map((value) => (
              <span key={value} style={{ height: `${value * 2}%` }} />
            ))}
          </div>
        </KsChartSemantics>
      </KsCard>
      <Row>
        {kinds.map((name) => (
          <KsChip key={name} selected={kind === name} onTap={() => setKind(name)}>
            {name}
          </KsChip>
        ))}
      </Row>
      <KsSkeletonPage kind={kind} />
    </>
  );
}
