import { accountOf, type People } from "../people/people";
import type { DatedEntry, LogEntry } from "./logEntry";

const HOUR = 3_600_000;
const ENTRIES = 72;

/** Two weeks in the life of the demo company, oldest first. */
export function demoLog({ demo }: People, now: number): DatedEntry[] {
  const [owner, admin] = [accountOf(demo.demo), accountOf(demo.shiftLead)];
  const members = [demo.viewer, demo.electrician, demo.editOnly, demo.secondFactor, demo.setUp];
  const devices = ["Packing line", "Boiler pump", "Reception light", "Delivery van"];
  const boards = ["Room climate", "Workshop", "Wash plant"];

  const routine = (round: number): LogEntry[] => {
    const of = <T>(choices: readonly T[]) => choices[round % choices.length]!;
    const { email } = of(members);
    return [
      {
        by: owner,
        category: "access",
        summary: `changed the access of ${email}`,
        details: ["Added alarm.shelve", "Removed dash.export"],
      },
      { by: admin, category: "devices", summary: `moved ${of(devices)} to Harbour plant` },
      { by: admin, category: "people", summary: `sent ${email} a link to set a password` },
      { by: owner, category: "dashboards", summary: `shared “${of(boards)}”`, details: ["Harbour plant"] },
      {
        by: "KESTRIN",
        category: "data",
        summary: "removed old readings",
        details: [`${1200 + round * 37} readings`],
      },
      {
        by: admin,
        category: "people",
        summary: `reset the two-step sign-in of ${email}`,
        reason: of(["New phone", "Phone left on the ferry"]),
      },
      {
        by: owner,
        category: "settings",
        summary: "changed the company profile",
        details: [of(["phone", "address", "email"])],
      },
    ];
  };
  const newestFirst = Array.from({ length: ENTRIES }, (_, round) => routine(round)).flat();
  newestFirst.splice(4, 0, {
    by: "KESTRIN",
    category: "plan",
    summary: "changed the plan to Business",
    details: ["20 people", "5 sites"],
    reason: "Asked for by Dana Meyer",
  });
  return newestFirst
    .slice(0, ENTRIES)
    .map((entry, age) => ({ ...entry, at: Math.round(now - (0.4 + age * 4.7) * HOUR) }))
    .toReversed();
}
