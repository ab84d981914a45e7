/*
 * Writes three versions of one schedule automation into the change log, each by another person and
 * at its own time before now.
 */
import type { Ground } from "../../ground";
import { HOUR } from "../device/signals";
import { accountOf } from "../people/people";

/** An automation that was edited twice. It is nothing but its versions: the newest is what it is now. */
export function demoAutomation({ changeLog, people, clock }: Ground) {
  const name = "Reception light in the evening";
  const automation = { entity: "automation", entityId: "evening-light", entityName: name };
  // Must run from oldest to newest, because the first edit is logged as the creation and the rest
  // as updates.
  const edits = [
    { by: people.demo.admin, hoursAgo: 412.3, time: "18:00", days: [1, 2, 3, 4, 5] },
    { by: people.demo.demo, hoursAgo: 120.8, time: "17:00", days: [1, 2, 3, 4, 5] },
    { by: people.demo.shiftLead, hoursAgo: 2.6, time: "16:30", days: [1, 2, 3, 4, 5, 6] },
  ];
  for (const [place, { by, hoursAgo, time, days }] of edits.entries())
    changeLog.record({
      ...automation,
      action: place === 0 ? "create" : "update",
      summary: place === 0 ? "Created schedule automation" : "Edited automation",
      by: accountOf(by),
      at: clock.now() - Math.round(hoursAgo * HOUR),
      snapshot: { name, enabled: true, trigger: { type: "schedule", time, days } },
    });
  // Nothing needs restoring here, yet without a registered restorer revert would refuse with a
  // 400. The revert's own entry then becomes the newest version.
  changeLog.restores("automation", () => undefined);
}
