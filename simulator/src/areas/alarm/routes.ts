/*
 * Answers the platform's alarm requests by passing them to `alarms` and turning the result into
 * JSON. Each handler hands the caller's account along, so that visibility is decided there or by
 * `reach`. Faulty input ends in a bad request, thrown directly or through `fail`. Lists of alarms
 * share `pageOfAlarms`, which searches, sorts and cuts the finished rows.
 */
import { badRequest, bodyOf, type Simulator } from "../../area";
import { mapPage, pageOf } from "../../paging";
import { idIn, reach, type Thing } from "../../entities";
import type { People } from "../people/people";
import { type Alarm, alarmJson, commentJson, SEVERITIES, type Severity } from "./alarm";
import type { Alarms } from "./alarms";

const SEARCHED = ["type", "originatorName", "originatorLabel", "severity", "status"];

/**
 * The first two look only at `clearTs`, the last two only at `ackTs`, so "ACTIVE,UNACK" leaves
 * alarms that are neither cleared nor acknowledged, while "ACTIVE,CLEARED" leaves none.
 */
const IS: Record<string, (alarm: Alarm) => boolean> = {
  ACTIVE: ({ clearTs }) => clearTs === null,
  CLEARED: ({ clearTs }) => clearTs !== null,
  ACK: ({ ackTs }) => ackTs !== null,
  UNACK: ({ ackTs }) => ackTs === null,
};

/** Those that match every status of a comma-separated list; an empty list matches all. */
const withStatus = (alarms: Alarm[], statusList = "") => {
  // Dropping empty parts turns "" into no tests at all, and `every` is true for an empty array.
  // The tests are built before any alarm is checked, so an unknown status fails even when there
  // are no alarms.
  const tests = statusList
    .split(",")
    .filter(Boolean)
    .map((status) => {
      // `hasOwn` keeps inherited names such as "toString" from passing as a status.
      const test = Object.hasOwn(IS, status) && IS[status];
      return test || fail(`Incorrect alarm status '${status}'`);
    });
  return alarms.filter((alarm) => tests.every((test) => test(alarm)));
};

/**
 * The return type `never` lets it stand after `||` and `??` without widening the type of the
 * result. `withStatus` can use it from above, because it runs only when a request comes in.
 */
const fail = (message: string): never => {
  throw badRequest(message);
};

/**
 * The match is exact: "MAJOR" passes, "major" and values that are not strings do not.
 */
const severityOf = (value: unknown): Severity =>
  SEVERITIES.find((severity) => severity === value) ?? fail(`Incorrect alarm severity '${String(value)}'`);

type Row = ReturnType<typeof alarmJson>;

/** Severities sort by weight, not by name. */
const sortValue = (row: Row, property: string) =>
  property === "severity" ? -SEVERITIES.indexOf(row.severity) : row[property as keyof Row];

type FindThing = (entityType: string, id: string) => Thing | undefined;

/** The platform's own routes for alarms. */
export function alarmRoutes(
  { http, caller }: Simulator,
  { users }: People,
  alarms: Alarms,
  findThing: FindThing,
) {
  // Alarms become rows before paging, because the search and the sort work on fields of the row,
  // such as `originatorName`.
  const pageOfAlarms = (found: Alarm[], query: Record<string, string>) =>
    pageOf(
      found.map((alarm) => alarmJson(alarm, users)),
      query,
      sortValue,
      SEARCHED,
    );

  http.get("/api/v2/alarms", (request) => {
    // The status list is taken out here, and only the remaining parameters go on to the paging.
    const { statusList, ...query } = request.req.query();
    const found = withStatus(alarms.visible(caller(request)), statusList);
    return request.json(pageOfAlarms(found, query));
  });

  http.post("/api/alarm", async (request) => {
    const account = caller(request);
    const { type, severity, originator, details } = await bodyOf(request);
    if (typeof type !== "string" || !type.trim()) throw badRequest("Alarm type should be specified!");
    // A missing or null originator becomes an empty object, since destructuring it would throw.
    const { entityType } = (originator ?? {}) as { entityType?: unknown };
    const thing = reach(account, findThing(String(entityType), idIn(originator)));
    const raised = { type: type.trim(), severity: severityOf(severity), details };
    return request.json(alarmJson(alarms.raise(String(entityType), thing, raised), users));
  });

  http.post("/api/alarm/:id/ack", (request) =>
    request.json(alarmJson(alarms.acknowledge(caller(request), request.req.param("id")), users)),
  );

  http.post("/api/alarm/:id/clear", (request) =>
    request.json(alarmJson(alarms.clear(caller(request), request.req.param("id")), users)),
  );

  http.post("/api/alarm/:id/assign/:userId", (request) => {
    const { id, userId } = request.req.param();
    return request.json(alarmJson(alarms.assign(caller(request), id, userId), users));
  });

  // Shares `assign` with the route above, but gives no user id.
  http.delete("/api/alarm/:id/assign", (request) =>
    request.json(alarmJson(alarms.assign(caller(request), request.req.param("id")), users)),
  );

  http.get("/api/alarm/:id/comment", (request) => {
    const alarm = alarms.get(caller(request), request.req.param("id"));
    // Here the stored comments are paged first, and only those on the page are turned into JSON.
    const page = pageOf(alarm.comments, request.req.query(), undefined, ["text"]);
    return request.json(mapPage(page, (comment) => commentJson(alarm, comment, users)));
  });

  http.post("/api/alarm/:id/comment", async (request) => {
    const account = caller(request);
    const { comment } = await bodyOf(request);
    const { text } = (comment ?? {}) as { text?: unknown };
    // The alarm is looked up before the text is checked, so a failed lookup is reported ahead of a
    // missing text.
    const alarm = alarms.get(account, request.req.param("id"));
    if (typeof text !== "string") throw badRequest("The comment has no text!");
    return request.json(commentJson(alarm, alarms.comment(account, alarm.id, text), users));
  });

  http.delete("/api/alarm/:id", (request) => {
    alarms.remove(caller(request), request.req.param("id"));
    return request.json(true);
  });

  // Registered last, because its two parameters would also match the path of the comments.
  http.get("/api/alarm/:entityType/:entityId", (request) => {
    const account = caller(request);
    const { entityType, entityId } = request.req.param();
    const thing = reach(account, findThing(entityType, entityId));
    // `reach` has already dealt with the thing itself, but its alarms are still taken from those
    // visible to the caller.
    const found = alarms.visible(account).filter(({ originator }) => originator.id === thing.id);
    return request.json(pageOfAlarms(found, request.req.query()));
  });
}
