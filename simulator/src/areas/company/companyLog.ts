/*
 * Keeps the company's activity log and serves it to managers in pages, the newest first. Other
 * areas add entries through `record`, which dates them by the simulator's clock; the demo entries
 * are put before these when a page is asked for.
 */
import type { Simulator } from "../../area";
import { lazy } from "../../lazy";
import type { People } from "../people/people";
import { demoLog } from "./demoLog";
import type { DatedEntry, LogEntry } from "./logEntry";
import type { Staff } from "./staff";

export function createCompanyLog({ brand, caller, clock }: Simulator, people: People, staff: Staff) {
  // Fixed here, because `demoLog` runs lazily and the clock may have moved on by then.
  const began = clock.now();
  const past = lazy(() => demoLog(people, began));
  const recent: DatedEntry[] = [];

  // An entry's id is its position from the oldest on, so a cursor stays valid while new ones are added.
  brand.get("/api/company/activity", (request) => {
    const { userId } = staff.demandManager(caller(request));
    const { category, cursor, limit } = request.req.query();
    // Numbered before filtering, so an id is the same in every category. Of 40 entries the first
    // page shows 39 to 10, and its cursor "10" continues with 9.
    const found = [...past(), ...recent]
      .map((entry, id) => ({ ...entry, id }))
      .filter((entry) => (!category || entry.category === category) && (!cursor || entry.id < Number(cursor)))
      .toReversed();
    // A missing, zero or unreadable limit means 30.
    const page = found.slice(0, Number(limit) || 30);
    return request.json({
      items: page.map(({ by, at, id, ...told }) => ({
        ...told,
        id: String(id),
        at: new Date(at).toISOString(),
        actor: {
          kind: typeof by === "string" ? "system" : "user",
          name: people.nameOf(by),
          you: typeof by !== "string" && by.userId === userId,
        },
      })),
      nextCursor: found.length > page.length ? String(page.at(-1)?.id) : null,
    });
  });

  return { record: (entry: LogEntry) => void recent.push({ ...entry, at: clock.now() }) };
}
