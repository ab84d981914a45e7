/*
 * Serves the brand backend's reading side of alarms: the list, its counts, and the sites and
 * devices to choose from. The list and the counts both go through `find`, so a number agrees with
 * the list under the same filter. Every route starts from what the caller may see and narrows it
 * from there.
 */
import { type Account, badRequest } from "../../area";
import { sees } from "../../entities";
import type { Ground } from "../../ground";
import { type Alarm, SEVERITIES } from "./alarm";
import type { Alarms } from "./alarms";
import { rowJson, siteOf } from "./brandJson";

const isActive = ({ clearTs }: Alarm) => clearTs === null;

/** A shelved alarm is still active, but needs no attention. */
const STATUSES = new Map<string, (alarm: Alarm) => boolean>([
  ["active", isActive],
  ["unack", (alarm) => isActive(alarm) && alarm.ackTs === null && !alarm.shelf],
  ["acked", (alarm) => isActive(alarm) && alarm.ackTs !== null],
  ["shelved", (alarm) => isActive(alarm) && alarm.shelf !== null],
  ["cleared", (alarm) => !isActive(alarm)],
  ["any", () => true],
]);

const newest = (one: Alarm, other: Alarm) => other.createdTime - one.createdTime;
/**
 * A lower index in SEVERITIES sorts first. Equal severities give 0, which is falsy, so the newer
 * alarm then goes first.
 */
const worst = (one: Alarm, other: Alarm) =>
  SEVERITIES.indexOf(one.severity) - SEVERITIES.indexOf(other.severity) || newest(one, other);

/**
 * The line breaks keep the fields apart: type "Low" and name "KT1" are not found by "lowkt1".
 */
const words = ({ type, originator: { name, label = "" } }: Alarm) =>
  `${type}\n${name}\n${label}`.toLowerCase();

/** The brand backend's list of alarms, with its counts and the values for its filters. */
export function listRoutes(world: Ground, alarms: Alarms) {
  const { brand, caller, people, devices } = world;

  // An absent or empty filter matches everything, except that a missing status means "active". Any
  // non-empty `assignee` stands for the caller, whatever its value, and leaves out shelved alarms.
  const find = (account: Account, query: Record<string, string | undefined>) => {
    const { status = "active", severity, site, device, assignee, search } = query;
    const hasStatus = STATUSES.get(status);
    if (!hasStatus) throw badRequest(`Unknown status '${status}'`);
    return alarms
      .visible(account)
      .filter(
        (alarm) =>
          hasStatus(alarm) &&
          (!severity || alarm.severity === severity) &&
          (!site || alarm.customerId === site) &&
          (!device || alarm.originator.id === device) &&
          (!assignee || (alarm.assigneeId === account.userId && !alarm.shelf)) &&
          (!search || words(alarm).includes(search.toLowerCase())),
      );
  };

  brand.get("/api/alarms/list", (request) => {
    const { sort, page = "0", pageSize = "25", ...query } = request.req.query();
    const size = Number(pageSize);
    // Pages count from 0: page 2 of size 25 covers the places 50 to 74.
    const from = Number(page) * size;
    // Written as a negation so that text such as "abc" is refused too: it becomes NaN, and every
    // comparison with NaN is false.
    if (!(size >= 1 && from >= 0)) throw badRequest("No such page");
    // Sorting in place is harmless to the stored alarms, because `filter` has made a new array.
    const found = find(caller(request), query).sort(sort === "newest" ? newest : worst);
    const items = found.slice(from, from + size).map((alarm) => rowJson(world, alarm));
    return request.json({ items, total: found.length, hasNext: from + size < found.length });
  });

  brand.get("/api/alarms/counts", (request) => {
    const account = caller(request);
    // Without a site in the address the value is undefined, and the count covers all sites that
    // the caller sees.
    const count = (query: Record<string, string>) =>
      find(account, { ...query, site: request.req.query("site") }).length;
    return request.json({
      active: count({}),
      critical: count({ severity: "CRITICAL" }),
      major: count({ severity: "MAJOR" }),
      unacknowledged: count({ status: "unack" }),
      assignedToMe: count({ assignee: "me" }),
      shelved: count({ status: "shelved" }),
    });
  });

  brand.get("/api/alarms/sites", (request) => {
    const account = caller(request);
    const { sites, tenantId } = people.company;
    return request.json({ sites: sites.filter(({ id }) => sees(account, { tenantId, customerId: id })) });
  });

  brand.get("/api/alarm-rules/options", (request) => {
    const account = caller(request);
    const own = [...devices.all.values()]
      .map(({ record }) => record)
      .filter((record) => sees(account, record));
    return request.json({
      devices: own.map((record) => ({
        id: record.id,
        name: record.label || record.name,
        site: siteOf(people, record)?.name,
      })),
    });
  });
}
