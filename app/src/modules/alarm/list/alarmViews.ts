import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import type { AlarmCounts } from "../AlarmApi";
import type { AlarmQuery } from "../AlarmQuery";

interface AlarmView {
  readonly label: () => string;
  readonly asks: Pick<AlarmQuery, "status" | "severity" | "assignee">;
  readonly count?: keyof AlarmCounts;
  readonly color?: string;
}

/** The chips above the list, in their order. */
export const alarmViews = {
  active: { label: () => S.active, asks: { status: "active" }, count: "active" },
  critical: {
    label: () => S.critical,
    asks: { status: "active", severity: "CRITICAL" },
    count: "critical",
    color: palette.danger,
  },
  unack: {
    label: () => S.alNeedAttention,
    asks: { status: "unack" },
    count: "unacknowledged",
    color: palette.warning,
  },
  mine: {
    label: () => S.alMine,
    asks: { status: "active", assignee: "me" },
    count: "assignedToMe",
    color: palette.teal,
  },
  acked: { label: () => S.acknowledged, asks: { status: "acked" } },
  shelved: { label: () => S.alShelved, asks: { status: "shelved" }, count: "shelved" },
  cleared: { label: () => S.alCleared, asks: { status: "cleared" } },
  any: { label: () => S.all, asks: { status: "any" } },
} satisfies Record<string, AlarmView>;

type ViewName = keyof typeof alarmViews;

/** The list of a single device has no counts, so its chips don't wait for them. */
export const viewChoices = (counts: AlarmCounts | undefined, { device }: AlarmQuery) =>
  Object.entries<AlarmView>(alarmViews).map(([name, { label, count, color }]) => ({
    value: name as ViewName,
    label: label(),
    ...(count &&
      !device && {
        count: counts?.[count],
        spoken: S.alTileLabel(label(), counts?.[count] ?? S.alTileLoading),
      }),
    color,
  }));

export const viewOf = ({ status, severity, assignee }: AlarmQuery): ViewName =>
  assignee ? "mine" : severity === "CRITICAL" ? "critical" : status;

/** Site, search, sort and device stay as they are. */
export const inView = (query: AlarmQuery, view: ViewName): AlarmQuery => ({
  ...query,
  severity: undefined,
  assignee: undefined,
  ...alarmViews[view].asks,
});

/** Whether the list is filtered further than its view. Critical is a view of its own. */
export const isNarrowed = ({ search, site, severity = "CRITICAL" }: AlarmQuery): boolean =>
  search !== "" || site !== undefined || severity !== "CRITICAL";
