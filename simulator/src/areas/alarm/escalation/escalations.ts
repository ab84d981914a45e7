/*
 * Notifies people step by step about alarms that stay unacknowledged. `start` opens a run for each
 * policy that takes an alarm, and `goOn` sends what is due, then sets a timer for the next step.
 * The set of runs is shared by the timers, the shelf's listener and the list for the brand
 * backend. Runs aren't told of an acknowledge or an edited policy: they look both up anew each
 * time.
 */
import type { Account } from "../../../area";
import { isAdministrator, sees } from "../../../entities";
import type { Ground } from "../../../ground";
import { MINUTE } from "../../device/signals";
import type { User } from "../../people/people";
import type { Alarm } from "../alarm";
import type { Alarms } from "../alarms";
import { staffFor } from "../brandJson";
import { happened } from "../history";
import type { Shelf } from "../shelf";
import type { Policies } from "./policies";
import { isFor, type Notify, takes, type Tier } from "./policy";

/**
 * One alarm under one policy. It keeps the policy's id because an edit replaces the object in the
 * map.
 */
interface Run {
  readonly alarm: Alarm;
  readonly policyId: string;
  /** Steps and repeats that were sent. */
  sent: number;
  lastAt: number;
  /**
   * Cancels the timer for the next step.
   */
  stop?: () => void;
}

export type Escalations = ReturnType<typeof createEscalations>;

/** The last step repeats at most so often, so that nobody is notified for weeks. */
const REPEATS = 10;

/**
 * Administrators are reached by `admins` and the others by `site`, so `{ site: true }` alone
 * leaves administrators out unless they are named in `people`.
 */
const isTold = (user: User, notify: Notify | null | undefined) =>
  !notify || notify.people?.includes(user.id) || (isAdministrator(user) ? notify.admins : notify.site);

/** Runs the policies on the clock, for each alarm that nobody has acknowledged. */
export function createEscalations(world: Ground, alarms: Alarms, shelf: Shelf, policies: Policies) {
  const { brand, caller, clock, people, notifications } = world;
  const runs = new Set<Run>();

  const policyOf = ({ alarm, policyId }: Run) => {
    const policy = policies.get(policyId);
    const isOpen = alarm.ackTs === null && alarm.clearTs === null && alarms.all.has(alarm.id);
    return isOpen && policy?.enabled ? policy : undefined;
  };

  // Returns the names of those notified, for the entry in the history.
  const tell = (alarm: Alarm, { title, body, notify }: Tier, at: number) => {
    const staff = staffFor(people, alarm).filter(({ user }) => isTold(user, notify));
    const info = { type: "ALARM", alarmId: alarm.id, alarmType: alarm.type, alarmSeverity: alarm.severity };
    const text = body ?? `${alarm.type} is not acknowledged`;
    notifications.send(
      staff.map(({ user }) => user),
      { type: "ALARM", subject: title, text, info },
      at,
    );
    return staff.map(({ name }) => name);
  };

  /** Sends what is due, though not before `earliest`, and waits for the next. */
  const goOn = (run: Run, earliest = 0): void => {
    // Drops the former timer, so that a run never has two waiting.
    run.stop?.();
    const { alarm, sent } = run;
    const policy = policyOf(run);
    if (!policy) return void runs.delete(run);
    const { tiers, repeatMin } = policy;
    const again = sent >= tiers.length;
    // The run stays in the set: a shelved one goes on through `onBack`, and a finished one is
    // still listed until it is acknowledged.
    if (alarm.shelf || (again && (repeatMin === 0 || sent >= tiers.length + REPEATS))) return;

    const step = Math.min(sent + 1, tiers.length);
    const tier = tiers[step - 1]!;
    // Steps count from the alarm's start, repeats from the last sending. With steps at 0, 10 and
    // 90 and a repeat of 30, the first repeat is due at 120.
    const due = again ? run.lastAt + repeatMin * MINUTE : alarm.createdTime + tier.afterMin * MINUTE;
    if (due > clock.now()) {
      run.stop = clock.after(due - clock.now(), () => goOn(run));
      return;
    }
    // Has to come before the call below, which would otherwise send the same step again.
    run.sent++;
    // An overdue step carries the time at which it was due, but after a shelving no earlier than
    // the alarm's return: due at 10 and back at 60 gives 60.
    run.lastAt = Math.max(due, earliest);
    alarms.log(alarm, happened.escalated(step, again, tier.title, tell(alarm, tier, run.lastAt)), run.lastAt);
    goOn(run, earliest);
  };

  const start = (alarm: Alarm) => {
    for (const policy of [...policies.values()].filter(isFor(people, alarm))) {
      // The filters are checked only here, so a later edit of them doesn't end a run.
      if (!takes(policy, alarm)) continue;
      const run = { alarm, policyId: policy.id, sent: 0, lastAt: 0 };
      runs.add(run);
      goOn(run);
    }
  };

  for (const alarm of alarms.all.values()) start(alarm);
  alarms.onRaised(start);
  shelf.onBack((alarm) => {
    for (const run of runs) if (run.alarm === alarm) goOn(run, clock.now());
  });

  /** The current escalations among the alarms that this account can see. */
  const of = (account: Account) =>
    [...runs].flatMap((run) => {
      const { alarm, sent } = run;
      const policy = policyOf(run);
      if (!policy || !sees(account, alarm)) return [];
      // `sent` also counts repeats, so the tier is capped at the last step; 0 means that none was
      // sent yet.
      return {
        alarmId: alarm.id,
        type: alarm.type,
        severity: alarm.severity === "CRITICAL" || alarm.severity === "MAJOR" ? "critical" : "warning",
        device: alarm.originator.label || alarm.originator.name,
        tier: Math.min(sent, policy.tiers.length),
        acked: false,
        firstSeenAt: new Date(alarm.createdTime).toISOString(),
        policyName: policy.name,
        paused: alarm.shelf !== null,
      };
    });

  brand.get("/api/alarms/escalations", (request) => request.json({ escalations: of(caller(request)) }));

  return { of };
}
