/*
 * Describes an alarm as the simulator keeps it and turns it and its comments into the platform's
 * JSON. The status isn't stored but follows from the times of clearing and acknowledging, so
 * changing those times is enough. People are kept as ids and looked up when the JSON is made, so
 * it shows their current names.
 */
import { entityId, entityIdOrNull, type Owned, type Thing } from "../../entities";
import type { People } from "../people/people";

/** The worst first. */
export const SEVERITIES = ["CRITICAL", "MAJOR", "MINOR", "WARNING", "INDETERMINATE"] as const;
/**
 * The order of the list matters: a lower index is graver, and regrading an alarm compares these
 * indexes.
 */
export type Severity = (typeof SEVERITIES)[number];

/** An event of an alarm: in English, and as a phrase that the app translates. */
export interface Event {
  readonly kind: string;
  readonly text: string;
  readonly say?: { readonly key: string; readonly values?: object };
}

interface Happening extends Event {
  readonly at: number;
  /**
   * A name rather than an id, and null if no person was behind the event.
   */
  readonly author: string | null;
}

interface AlarmComment {
  readonly id: string;
  readonly createdTime: number;
  readonly text: string;
  /** Absent for the server's own notes. */
  readonly userId?: string;
}

export interface WorkOrder {
  readonly id: string;
  readonly title: string;
  readonly priority: string;
  /** ISO text. */
  readonly dueAt: string | null;
  status: "open" | "in_progress" | "done" | "cancelled";
}

export interface Alarm extends Owned {
  readonly id: string;
  readonly createdTime: number;
  readonly type: string;
  readonly originatorType: string;
  readonly originator: Thing;
  severity: Severity;
  details: unknown;
  /**
   * The time when it was last raised or, once it is cleared, the time of clearing.
   */
  endTs: number;
  ackTs: number | null;
  clearTs: number | null;
  /**
   * Goes back to null when the assignment is taken away.
   */
  assignTs: number | null;
  /** Empty while nobody is assigned. */
  assigneeId: string;
  /** Its history on the platform, the newest last. */
  readonly comments: AlarmComment[];

  // Fields that only the brand backend has.
  occurrences: number;
  /** Null from the moment that its time is over. */
  shelf: { readonly until: number; readonly reason: string | null; readonly by: string | null } | null;
  readonly history: Happening[];
  readonly workOrders: WorkOrder[];
}

/**
 * The two times are independent: an alarm cleared without ever being acknowledged is
 * "CLEARED_UNACK".
 */
export const statusOf = ({ clearTs, ackTs }: Alarm) =>
  `${clearTs === null ? "ACTIVE" : "CLEARED"}_${ackTs === null ? "UNACK" : "ACK"}` as const;

type Users = People["users"];

/**
 * Gives null for a missing id as well as for a user who no longer exists. Only these four fields
 * of a user go out.
 */
const personJson = (users: Users, userId = "") => {
  const user = users.get(userId);
  if (!user) return null;
  const { id, firstName, lastName, email } = user;
  return { id: entityId("USER", id), firstName, lastName, email };
};

/**
 * The fields of the brand backend, such as `shelf` and `history`, are left out here. An empty
 * label becomes null, and the display name then falls back to the name.
 */
export const alarmJson = (alarm: Alarm, users: Users) => ({
  id: entityId("ALARM", alarm.id),
  createdTime: alarm.createdTime,
  tenantId: entityId("TENANT", alarm.tenantId),
  customerId: entityIdOrNull("CUSTOMER", alarm.customerId),
  type: alarm.type,
  originator: entityId(alarm.originatorType, alarm.originator.id),
  severity: alarm.severity,
  status: statusOf(alarm),
  acknowledged: alarm.ackTs !== null,
  cleared: alarm.clearTs !== null,
  assigneeId: entityIdOrNull("USER", alarm.assigneeId),
  startTs: alarm.createdTime,
  endTs: alarm.endTs,
  ackTs: alarm.ackTs,
  clearTs: alarm.clearTs,
  assignTs: alarm.assignTs,
  propagate: false,
  propagateToOwner: false,
  propagateToTenant: false,
  propagateRelationTypes: [],
  details: alarm.details,
  originatorName: alarm.originator.name,
  originatorLabel: alarm.originator.label || null,
  originatorDisplayName: alarm.originator.label || alarm.originator.name,
  assignee: personJson(users, alarm.assigneeId),
});

export const commentJson = (alarm: Alarm, { userId, id, createdTime, text }: AlarmComment, users: Users) => {
  // The person's id is taken out under another name because `person` is spread last and would
  // otherwise replace the comment's own id. For the server's notes there is no person, so `userId`
  // is null and no name is added.
  const { id: author = null, ...person } = personJson(users, userId) ?? {};
  return {
    id: { id },
    createdTime,
    alarmId: entityId("ALARM", alarm.id),
    userId: author,
    type: userId ? "OTHER" : "SYSTEM",
    comment: { text },
    ...person,
  };
};
