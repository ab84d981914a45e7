/*
 * Feeds the audit log from two device events, commands and shared attributes, and then writes a
 * short history for each device of the demo fleet. The listeners store method names and attribute
 * keys only.
 */
import type { Ground } from "../../ground";
import { isQuestion } from "../activity/wording";
import { DEMO_FLEET } from "../device/demoFleet";
import { HOUR } from "../device/signals";
import { accountOf } from "../people/people";

/** What people do to devices through the platform. Values are left out: they may be passwords. */
export function auditDevices({ devices, audit, people, clock }: Ground) {
  devices.onCommand(({ device, method, road, by, failure }) => {
    // Logs a command only if a person sent it over the platform and it is no mere question.
    // Commands by anyone without an account object are passed over.
    if (typeof by === "object" && road === "platform" && !isQuestion(method))
      audit.record(by, "RPC_CALL", "DEVICE", device.record, { method, oneWay: false }, { failure });
  });
  devices.onShared(({ device, values, by }) => {
    const data = { scope: "SHARED_SCOPE", keys: Object.keys(values) };
    if (typeof by === "object") audit.record(by, "ATTRIBUTES_UPDATED", "DEVICE", device.record, data);
  });

  const admin = accountOf(people.demo.admin);
  for (const [place, { name }] of DEMO_FLEET.entries()) {
    const device = devices.named(name)!;
    const { record } = device;
    const entity = { name, label: record.label };
    audit.record(admin, "ADDED", "DEVICE", record, { entity }, { at: record.createdTime });

    // People have tried to reach a device since it went offline.
    const lostAt = device.attributes.get("lastDisconnectTime")?.value;
    // For a device that was lost, halfway between the loss and now. The others are spread out by
    // place: the third, at place 2, gets 1 + 34 = 35 hours ago.
    const at =
      typeof lostAt === "number"
        ? Math.round((lostAt + clock.now()) / 2)
        : clock.now() - (1 + place * 17) * HOUR;
    const failure = device.wasHeardAt(at) ? undefined : "NO_ACTIVE_CONNECTION";
    // Every third device, from the second on, shows an edit, unless it was out of reach at that
    // time; then it gets the failed self-test instead.
    if (place % 3 === 1 && !failure) audit.record(admin, "UPDATED", "DEVICE", record, { entity }, { at });
    else
      audit.record(
        admin,
        "RPC_CALL",
        "DEVICE",
        record,
        { method: "selfTest", oneWay: false },
        { at, failure },
      );
  }
}
