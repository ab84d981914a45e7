import * as read from "@/utils/read";
import { fixed } from "@/utils/fixed";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

export type Summary = NonNullable<Awaited<ReturnType<typeof fetchSummary>>>;

/** Null if the backend has no data yet. */
export const fetchSummary = async (backend: KestrinBackend) => {
  const reply = await backend.get("/api/analytics/automation");
  if (reply === null) return null;
  const sections = read.objectOrFail(reply);
  const figure = (section: string, name: string) => read.whole(read.object(sections[section])[name]);
  const counts = <Name extends string>(section: string, ...names: Name[]) =>
    Object.fromEntries(names.map((name) => [name, figure(section, name) ?? 0])) as Record<Name, number>;
  return {
    automations: counts("automations", "enabled", "total"),
    runs: { ...counts("runs24h", "total", "failed"), successRate: figure("runs24h", "successRate") },
    recipes: counts("recipes", "running", "completed24h", "failed24h"),
    escalation: { ...counts("escalation", "activeUnacked"), mttaMin: figure("escalation", "mttaMin") },
    maintenance: counts("maintenance", "openOrders", "overdue", "dueSoon"),
    overrides: counts("overrides", "active", "applied24h"),
  };
};

export const attentionCount = ({ escalation, maintenance, runs, recipes }: Summary): number =>
  escalation.activeUnacked + maintenance.overdue + runs.failed + recipes.failed24h;

/** The mean time to acknowledge: 12m, 1.5h. */
export const mttaText = (minutes: number | undefined): string => {
  if (minutes === undefined) return "—";
  return minutes < 60 ? `${minutes}m` : `${fixed(minutes / 60)}h`;
};
