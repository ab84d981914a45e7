import type { CSSProperties } from "react";
import { KsSpinner } from "@/config/themes";
import { OvImage } from "@/widgets/OvImage";
import type { ListedDashboard } from "../ListedDashboard";
import styles from "./Cover.module.css";
import { customCover, type CoverChoice } from "./customCover";

interface Props {
  dashboard: Pick<ListedDashboard, "id" | "image">;
  choice: CoverChoice | undefined;
  /** The dashboard is being opened or changed. */
  isBusy?: boolean;
}

/** @public Fills the positioned box around it: the cover that was chosen, the dashboard's picture, or a drawing. */
export const DashboardCover = ({ dashboard, choice, isBusy }: Props) => {
  const usual = (
    <>
      <Drawing id={dashboard.id} />
      {dashboard.image && <OvImage image={dashboard.image} className={styles.picture} />}
    </>
  );
  return (
    <>
      {customCover(choice, usual) ?? usual}
      {isBusy && (
        <div className={styles.busy}>
          <KsSpinner size={28} />
        </div>
      )}
    </>
  );
};

type Panel = readonly [x: number, y: number, width: number, height: number];

/** Panels, and over them a faint and a bright stroke. */
const drawings: readonly { panels: readonly Panel[]; faint: string; bright: string }[] = [
  {
    panels: [[0, 0, 124, 64]],
    faint: "M12 52h100",
    bright: "M12 42c10 0 12-16 22-16s12 12 22 12 14-24 26-24 12 14 30 8",
  },
  {
    panels: [
      [0, 0, 58, 64],
      [64, 0, 60, 29],
      [64, 35, 60, 29],
    ],
    faint: "M16 46a18 18 0 1 1 26 0M74 15h40M74 50h40",
    bright: "M16 46a18 18 0 0 1 22-28M74 15h27M74 50h14",
  },
  {
    panels: [
      [0, 0, 84, 64],
      [90, 0, 34, 64],
    ],
    faint: "M26 52V30M50 52V36M107 52V12",
    bright: "M14 52V40M38 52V22M61 52V14M72 52V26M107 52V28",
  },
  {
    panels: [
      [0, 0, 37, 24],
      [43, 0, 38, 24],
      [87, 0, 37, 24],
      [0, 30, 124, 34],
    ],
    faint: "M10 12h17M53 12h18M97 12h17",
    bright: "M10 12h6M53 12h12M97 12h2M12 54l18-9 16 6 20-11 18 10 28-9",
  },
];

/** From green to violet. Red and amber would read as a state of the plant. */
const hues = [160, 190, 230, 265, 295];

/** Derived from the id, so that a dashboard looks the same on every phone. */
const Drawing = ({ id }: { id: string }) => {
  const lot = Array.from(id).reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 9973, 0);
  const { panels, faint, bright } = drawings[Math.floor(lot / hues.length) % drawings.length]!;
  return (
    <span className={styles.plain} style={{ "--hue": hues[lot % hues.length] } as CSSProperties}>
      <svg className={styles.drawing} viewBox="0 0 124 64" aria-hidden>
        {panels.map(([x, y, width, height]) => (
          <rect key={`${x} ${y}`} {...{ x, y, width, height }} rx={8} />
        ))}
        <path d={faint} opacity={0.25} />
        <path d={bright} />
      </svg>
    </span>
  );
};
