/*
 * Condenses what an account may see of a site's operations into the figures of one overview,
 * computed afresh on each call. It reads the rules, batches, alarms, orders and overrides that
 * belong to the account, then counts them against a single reading of the clock, so that all the
 * time windows agree.
 */
import type { Account } from "../../area";
import { DAY, MINUTE } from "../device/signals";
import { isOpen } from "../maintenance/orders";
import type { Site } from "./Site";

const count = <T>(things: readonly T[], fits: (thing: T) => boolean) => things.filter(fits).length;

export function summaryOf(site: Site, account: Account) {
  const now = site.clock.now();
  // A missing time counts as 0, far before the window, so things that never ended or were never
  // applied drop out.
  const isRecent = (time = 0) => time > now - DAY;

  const rules = site.automations.of(account);
  const runs = rules
    .flatMap(({ id }) => site.automations.runs.of(id))
    .filter(({ startedAt }) => isRecent(startedAt));
  const failed = count(runs, ({ status }) => status === "failed");
  const batches = site.recipes.batchesOf(account);
  const ended = (as: string) => count(batches, ({ status, endedAt }) => status === as && isRecent(endedAt));
  const alarms = site.alarms.visible(account);
  // Alarms nobody has acknowledged yet are left out of the average instead of counting as 0
  // minutes. There is no 24-hour window here.
  const waits = alarms.flatMap(({ ackTs, createdTime }) =>
    ackTs === null ? [] : (ackTs - createdTime) / MINUTE,
  );
  const open = site.workOrders.of(account).filter(isOpen);
  // Orders without a due date drop out. One due exactly now counts as due soon, not as overdue.
  const dues = open.flatMap(({ order }) => (order.dueAt ? Date.parse(order.dueAt) : []));
  const overrides = site.overrides.of(account);

  return {
    automations: { enabled: count(rules, ({ enabled }) => enabled), total: rules.length },
    runs24h: {
      total: runs.length,
      failed,
      successRate: runs.length > 0 ? 100 * (1 - failed / runs.length) : null,
    },
    recipes: {
      running: count(batches, ({ endedAt }) => endedAt === undefined),
      completed24h: ended("completed"),
      failed24h: ended("failed"),
    },
    escalation: {
      activeUnacked: site.escalations.of(account).length,
      mttaMin: waits.length > 0 ? waits.reduce((all, wait) => all + wait) / waits.length : null,
    },
    maintenance: {
      openOrders: open.length,
      overdue: count(dues, (due) => due < now),
      dueSoon: count(dues, (due) => due >= now && due < now + 7 * DAY),
    },
    overrides: {
      active: count(overrides, ({ status }) => status === "active"),
      applied24h: count(overrides, ({ appliedAt }) => isRecent(appliedAt)),
    },
  };
}
