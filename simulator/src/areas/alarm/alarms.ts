/*
 * Keeps the alarms in memory and carries out each step of their life. A step changes the alarm
 * first and then tells of it in several places: the history of the brand backend, the feed and, if
 * an account acted, the audit log. The order matters, because the audit data includes the status
 * after the change. Methods that take an account and an id begin with `reach`, so nothing is
 * changed for somebody who may not see the alarm. Steps take an optional time, which lets a past
 * be built with the same code.
 */
import { type Account, badRequest } from "../../area";
import type { AuditAction } from "../audit_log/audit";
import { entityId, reach, sees, type Thing } from "../../entities";
import type { Ground } from "../../ground";
import { createHook } from "../../hook";
import { type Alarm, type Event, SEVERITIES, type Severity, statusOf } from "./alarm";
import { type AlarmStep, feedEvent } from "./feedEvent";
import { happened } from "./history";

export interface Raise {
  readonly type: string;
  readonly severity: Severity;
  readonly details?: unknown;
  /** Now, unless it belongs to the past. */
  readonly at?: number;
  /** Who raised it by hand. */
  readonly by?: Account;
  /** The maintenance window in which it was raised: nobody is notified. */
  readonly window?: string;
}

export type Alarms = ReturnType<typeof createAlarms>;

/** The alarms and what can be done to them: for the platform's routes, the brand backend and tests. */
export function createAlarms({ clock, random, people, audit, notifications, activity, changeLog }: Ground) {
  const { users } = people;
  const { record } = audit;
  const { send } = notifications;
  // By id, in the order of raising. Removed alarms leave this map only, so it decides whether an
  // alarm still exists.
  const all = new Map<string, Alarm>();
  /** The last alarm of each type for each device or asset. */
  const latest = new Map<string, Alarm>();
  const raising = createHook<Alarm>();

  /** Adds to the history in the brand backend. */
  const log = (alarm: Alarm, event: Event, at = clock.now(), by?: Account) =>
    void alarm.history.push({ ...event, at, author: people.nameOf(by) });

  // Without a user id the comment counts as the server's own and is shown with the type "SYSTEM".
  const note = (alarm: Alarm, text: string, at = clock.now(), userId?: string) => {
    const comment = { id: random.uuid(), createdTime: at, text, userId };
    alarm.comments.push(comment);
    return comment;
  };

  const tellFeed = (alarm: Alarm, step: AlarmStep, at?: number, by?: Account) =>
    activity.record({ ...feedEvent(alarm, step), at, by });

  // Leaves the platform's traces of a step: a server note that names the account, and an audit
  // entry. Call it after changing the alarm, since the status is read here: acknowledging an
  // active alarm logs "ACTIVE_ACK". It returns the alarm so that callers can end with it.
  const did = (account: Account, alarm: Alarm, action: AuditAction, text: string, at?: number) => {
    note(alarm, `${text} by ${account.email}`, at);
    const { type, severity, originator } = alarm;
    const data = { type, severity, status: statusOf(alarm), originatorName: originator.name };
    // An alarm has no name of its own, so its type stands in for one.
    record(account, action, "ALARM", { ...alarm, name: type }, data, { at });
    return alarm;
  };

  const tellEveryoneConcerned = (alarm: Alarm, at: number) => {
    const { id, type, originatorType, originator, severity } = alarm;
    const text = `${type} on ${originator.label || originator.name}`;
    const info = {
      type: "ALARM",
      description: text,
      alarmId: id,
      alarmType: type,
      alarmSeverity: severity,
      alarmStatus: statusOf(alarm),
      acknowledged: false,
      cleared: false,
      stateEntityId: entityId(originatorType, originator.id),
    };
    // Suspended users and those who can't see the alarm are passed over. The history then tells
    // how many were notified, which may be 0.
    const concerned = [...users.values()].filter((user) => !user.suspended && sees(user, alarm));
    send(concerned, { type: "ALARM", subject: type, text, info }, at);
    log(alarm, happened.notified(concerned.length), at);
  };

  /** People are notified again if an alarm becomes more severe. */
  const regrade = (alarm: Alarm, raised: Omit<Raise, "type">) => {
    // Details that are left out become null, so they replace the old ones even if the severity
    // stays the same.
    const { severity, details = null, at = clock.now(), window } = raised;
    // Has to be read before the assignment below overwrites it.
    const before = alarm.severity;
    Object.assign(alarm, { severity, details });
    if (severity === before) return;
    log(alarm, happened.severityChanged(before, severity), at);
    // From MINOR (2) to CRITICAL (0) is graver and notifies again; the way back is only logged. A
    // maintenance window or a shelved alarm keeps it quiet in either case.
    const isGraver = SEVERITIES.indexOf(severity) < SEVERITIES.indexOf(before);
    if (isGraver && !window && !alarm.shelf) tellEveryoneConcerned(alarm, at);
  };

  return {
    all,
    log,
    regrade,
    /** Called for each new alarm about which people are notified. */
    onRaised: raising.on,
    get: (account: Account, id: string) => reach(account, all.get(id)),
    visible: (account: Account) => [...all.values()].filter((alarm) => sees(account, alarm)),

    /** A new alarm, or the one of this type that is still active there, brought up to date. */
    raise(originatorType: string, originator: Thing, raised: Raise) {
      const { type, severity, details = null, at = clock.now(), by, window } = raised;
      // The key joins thing and type, so one device can have several active alarms as long as
      // their types differ.
      const last = latest.get(`${originator.id} ${type}`);
      // A removed alarm can still be the latest of its type. Without the look into `all`, raising
      // again would update an alarm that no list shows.
      if (last?.clearTs === null && all.has(last.id)) {
        regrade(last, raised);
        // A repeat moves the end and the count but not `createdTime`: raised at 1000 and again at
        // 5000, the alarm began at 1000, ends at 5000 and has 2 occurrences. The feed and the
        // listeners of `onRaised` hear nothing of it.
        return Object.assign(last, { endTs: at, occurrences: last.occurrences + 1 });
      }
      const alarm: Alarm = {
        id: random.uuid(),
        createdTime: at,
        tenantId: originator.tenantId,
        customerId: originator.customerId,
        type,
        originatorType,
        originator,
        severity,
        details,
        endTs: at,
        ackTs: null,
        clearTs: null,
        assignTs: null,
        assigneeId: "",
        comments: [],
        occurrences: 1,
        shelf: null,
        history: [],
        workOrders: [],
      };
      all.set(alarm.id, alarm);
      note(alarm, "Alarm was raised", at);
      // Takes the place of a cleared predecessor, so that the next raise finds this alarm.
      latest.set(`${originator.id} ${type}`, alarm);
      log(alarm, happened.raised(severity, window), at, by);
      tellFeed(alarm, "alarmRaised", at, by);
      // During maintenance the alarm is stored and appears in the feed, but neither people nor the
      // listeners of `onRaised` are told.
      if (window) return alarm;
      tellEveryoneConcerned(alarm, at);
      raising.tell(alarm);
      return alarm;
    },

    acknowledge(account: Account, id: string, at = clock.now()) {
      const alarm = reach(account, all.get(id));
      // The first acknowledgement stands: a second one keeps its time and leaves no further trace,
      // but isn't an error.
      if (alarm.ackTs !== null) return alarm;
      alarm.ackTs = at;
      log(alarm, happened.acknowledged, at, account);
      tellFeed(alarm, "alarmAcked", at, account);
      const subject = { entity: "alarm", entityId: id, entityName: alarm.type, owner: alarm };
      changeLog.record({ ...subject, action: "ack", summary: "Acknowledged alarm", by: account, at });
      return did(account, alarm, "ALARM_ACK", "Alarm was acknowledged", at);
    },

    clear(account: Account, id: string, at = clock.now()) {
      const alarm = reach(account, all.get(id));
      // Clearing again is accepted too, and keeps the first time and the first person.
      if (alarm.clearTs !== null) return alarm;
      alarm.clearTs = alarm.endTs = at;
      log(alarm, happened.cleared, at, account);
      tellFeed(alarm, "alarmCleared", at, account);
      return did(account, alarm, "ALARM_CLEAR", "Alarm was cleared", at);
    },

    /** Clears an alarm whose cause went away by itself. */
    subside(alarm: Alarm, at = clock.now()) {
      // Nobody acts here, so access isn't checked and no audit entry is written. `ackTs` stays as
      // it is, so an alarm that nobody acknowledged ends as "CLEARED_UNACK".
      if (alarm.clearTs !== null) return;
      alarm.clearTs = alarm.endTs = at;
      note(alarm, "Alarm was cleared", at);
      log(alarm, happened.cleared, at);
      tellFeed(alarm, "alarmCleared", at);
    },

    /** Assigns the alarm to somebody who may see it; without an id, to nobody. */
    assign(account: Account, id: string, userId = "", at = clock.now()) {
      const alarm = reach(account, all.get(id));
      // Also covers taking the assignment from an alarm that has none, as both ids are then empty.
      if (alarm.assigneeId === userId) return alarm;
      const person = users.get(userId);
      // An empty id passes, since it means nobody. An unknown user gets the same refusal as one
      // who can't see the alarm, and nothing has been changed yet.
      if (userId && (!person || !sees(person, alarm)))
        throw badRequest("The alarm can't be assigned to this user!");
      alarm.assigneeId = userId;
      alarm.assignTs = person ? at : null;
      log(alarm, happened.assigned, at, account);
      // The feed tells of assignments only; taking one away is left to the history, the notes and
      // the audit log.
      if (person) tellFeed(alarm, "alarmAssigned", at, account);
      return person
        ? did(account, alarm, "ALARM_ASSIGNED", `Alarm was assigned to ${person.email}`, at)
        : did(account, alarm, "ALARM_UNASSIGNED", "Alarm was unassigned", at);
    },

    comment(account: Account, id: string, text: string, at = clock.now()) {
      const alarm = reach(account, all.get(id));
      if (!text.trim()) throw badRequest("The comment is empty!");
      // Stored with the user's id, which makes it a person's comment. The audit entry is written
      // directly below because `did` would add a server note beside it.
      const comment = note(alarm, text.trim(), at, account.userId);
      log(alarm, { kind: "comment", text: comment.text }, at, account);
      record(
        account,
        "ADDED_COMMENT",
        "ALARM",
        { ...alarm, name: alarm.type },
        { comment: comment.text },
        { at },
      );
      activity.record({ ...feedEvent(alarm, "alarmComment"), detail: comment.text, by: account, at });
      return comment;
    },

    remove(account: Account, id: string) {
      // Fetched before it is deleted, because the audit entry still needs its type and severity.
      const alarm = reach(account, all.get(id));
      all.delete(id);
      record(account, "ALARM_DELETE", "ALARM", { ...alarm, name: alarm.type }, { severity: alarm.severity });
    },
  };
}
