/*
 * Keeps the audit log in memory and serves it to administrators as pages of JSON. Other areas add
 * entries through the returned record function; sign-ins are added here, by a month of made-up
 * history and by a middleware around the login call. Who may see an entry is decided when the log
 * is read, from the subject stored with it.
 */
import type { Account, Simulator } from "../../area";
import { pageOf } from "../../paging";
import { administratorsOnly, entityId, entityIdOrNull, sees, type Thing } from "../../entities";
import type { People } from "../people/people";

export type AuditAction =
  | "ADDED"
  | "UPDATED"
  | "DELETED"
  | "ATTRIBUTES_UPDATED"
  | "RPC_CALL"
  | "ASSIGNED_TO_CUSTOMER"
  | "UNASSIGNED_FROM_CUSTOMER"
  | "ALARM_ACK"
  | "ALARM_CLEAR"
  | "ALARM_DELETE"
  | "ALARM_ASSIGNED"
  | "ALARM_UNASSIGNED"
  | "ADDED_COMMENT"
  | "LOGIN"
  | "LOGOUT";

interface AuditRecord {
  readonly id: string;
  readonly createdTime: number;
  readonly entityType: string;
  readonly subject: Thing;
  readonly userId: string;
  readonly userName: string;
  readonly actionType: AuditAction;
  readonly actionData: object;
  /** Absent when the action succeeded. */
  readonly failure?: string;
}

/**
 * The status follows from the failure text alone: without one the entry counts as a success and
 * its details are null.
 */
const auditLogJson = (record: AuditRecord) => ({
  id: { id: record.id },
  createdTime: record.createdTime,
  tenantId: entityId("TENANT", record.subject.tenantId),
  customerId: entityIdOrNull("CUSTOMER", record.subject.customerId),
  entityId: entityId(record.entityType, record.subject.id),
  entityName: record.subject.name,
  userId: entityId("USER", record.userId),
  userName: record.userName,
  actionType: record.actionType,
  actionData: record.actionData,
  actionStatus: record.failure ? "FAILURE" : "SUCCESS",
  actionFailureDetails: record.failure ?? null,
});

/**
 * These are keys of the JSON and not of AuditRecord, where entityName and actionStatus do not
 * exist. The search therefore has to run after auditLogJson.
 */
const SEARCHED = ["entityName", "userName", "actionType", "actionStatus"];
const HOUR = 3_600_000;

export type Audit = ReturnType<typeof createAudit>;

/** Who did what, and when. Other areas record here what people do in them. */
export function createAudit({ clock, random, http, caller, people }: Simulator & { people: People }) {
  const records: AuditRecord[] = [];

  // Takes just four fields of the subject into a new object, so the entry keeps the name and
  // customer of that moment even if the device or user is changed later. It also keeps the other
  // fields of a whole user, as passed for sign-ins, out of the log.
  const record = (
    { userId, email }: Pick<Account, "userId" | "email">,
    actionType: AuditAction,
    entityType: string,
    { id, name, tenantId, customerId }: Thing,
    actionData: object = {},
    { at = clock.now(), failure }: { at?: number; failure?: string } = {},
  ) => {
    records.push({
      id: random.uuid(),
      createdTime: at,
      entityType,
      subject: { id, name, tenantId, customerId },
      userId,
      userName: email,
      actionType,
      actionData,
      failure,
    });
  };

  const hours = (low: number, high: number) => Math.round(random.between(low, high) * HOUR);
  // A month in which everyone signed in now and then.
  for (const user of people.users.values())
    for (let at = clock.now() - hours(2, 30); at > clock.now() - 30 * 24 * HOUR;) {
      // Each user's sign-ins are written backwards in time, one user after the other, so the
      // records are not in order of time.
      const self = { userId: user.id, email: user.email };
      record(self, "LOGIN", "USER", { ...user, name: user.email }, { clientAddress: "192.0.2.10" }, { at });
      at -= hours(12, 72);
    }

  // Registered before the sign-in itself, which passes through here.
  http.use("/api/auth/login", async (request, next) => {
    // The sign-in runs first, so that its outcome is known. Hono keeps an error thrown further in
    // on request.error, which is how a refused sign-in still reaches the code below and is logged
    // as a failure.
    await next();
    // Hono caches the parsed body, so it can be read again after the handler. A body that is not
    // JSON becomes null and leaves no entry.
    const body = (await request.req.json().catch(() => null)) as { username?: unknown } | null;
    const user = typeof body?.username === "string" ? people.byEmail(body.username) : undefined;
    // An address that belongs to nobody is not logged, since an entry needs a user as its subject.
    if (!user) return;
    const self = { userId: user.id, email: user.email };
    record(self, "LOGIN", "USER", { ...user, name: user.email }, {}, { failure: request.error?.message });
  });

  http.get("/api/audit/logs", (request) => {
    const account = administratorsOnly(caller(request));
    const visible = records.filter(({ subject }) => sees(account, subject)).map(auditLogJson);
    return request.json(pageOf(visible, request.req.query(), undefined, SEARCHED));
  });

  return { record };
}
