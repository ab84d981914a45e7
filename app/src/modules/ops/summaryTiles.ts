/*
 * Turns one Summary into a fixed list of six tiles, each with a figure, a note, a color and the
 * page it opens. Nothing is fetched or kept here, so the figures are as fresh as the summary
 * passed in. Colors carry the state: where a tile watches a count, below 1 gives the calm color
 * and anything else warning or danger. Automations and runs open the same page, so the path
 * doesn't identify a tile.
 */
import RulesIcon from "~icons/material-symbols/account-tree-outline-rounded";
import HandIcon from "~icons/material-symbols/back-hand-outline-rounded";
import WrenchIcon from "~icons/material-symbols/build-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import RunsIcon from "~icons/material-symbols/play-circle-outline-rounded";
import BatchIcon from "~icons/material-symbols/playlist-play-rounded";
import { Ks, type Icon } from "@/config/themes";
import { whoMayControl, type Audience } from "@/core/navigation/access";
import { S } from "@/generated/S";
import type { Path } from "@/utils/paths";
import { mttaText, type Summary } from "./summary";

interface Tile {
  readonly label: string;
  /**
   * Text for the automations, such as "3/5" for three enabled out of five, and a plain number for
   * the other tiles.
   */
  readonly value: number | string;
  readonly note: string;
  readonly color: string;
  readonly icon: Icon;
  readonly opens: Path;
  /** Who may open the page, if not everybody. The others only see the figure. */
  readonly audience?: Audience;
}

const { accent, success, warning, danger, violet, teal } = Ks.palette;

/**
 * The color may follow another count than the one shown. With 4 open orders and none overdue the
 * tile is teal; one overdue order makes it danger, though the figure is still 4. A success rate of
 * 0 is still worded as a rate, because just undefined counts as no runs.
 */
export const summaryTiles = ({
  automations,
  runs,
  recipes,
  escalation,
  maintenance,
  overrides,
}: Summary): Tile[] => [
  {
    label: S.opvRules,
    value: `${automations.enabled}/${automations.total}`,
    note: S.opvEnabled,
    color: accent,
    icon: RulesIcon,
    opens: "/automations",
  },
  {
    label: S.opvRuns,
    value: runs.total,
    note: runs.successRate === undefined ? S.opvNoRuns : S.opvSuccess(runs.successRate),
    color: runs.failed < 1 ? success : warning,
    icon: RunsIcon,
    opens: "/automations",
  },
  {
    label: S.opvBatches,
    value: recipes.running,
    note: S.opvDoneFailed(recipes.completed24h, recipes.failed24h),
    color: violet,
    icon: BatchIcon,
    opens: "/recipes",
  },
  {
    label: S.opvEscalating,
    value: escalation.activeUnacked,
    note: `MTTA ${mttaText(escalation.mttaMin)}`,
    color: escalation.activeUnacked < 1 ? success : danger,
    icon: BellIcon,
    opens: "/alarmEscalation",
  },
  {
    label: S.chfWorkOrders,
    value: maintenance.openOrders,
    note: S.opvOverdueSoon(maintenance.overdue, maintenance.dueSoon),
    color: maintenance.overdue < 1 ? teal : danger,
    icon: WrenchIcon,
    opens: "/workOrders",
  },
  {
    label: S.chfOverrides,
    value: overrides.active,
    note: S.opvIn24h(overrides.applied24h),
    color: overrides.active < 1 ? "var(--ks-text-lo)" : warning,
    icon: HandIcon,
    opens: "/manualOverride",
    audience: whoMayControl,
  },
];
