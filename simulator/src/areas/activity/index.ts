/*
 * Connects the devices to the feed: commands, shared attributes and connection changes are
 * recorded as the hooks report them. The demo fleet also gets a past, which is queued here and
 * only produced when somebody first reads a page.
 */
import type { Simulator } from "../../area";
import { DEMO_FLEET } from "../device/demoFleet";
import type { Devices } from "../device/devices";
import type { People } from "../people/people";
import { demoPast } from "./demoPast";
import { createFeed } from "./feed";
import { commandWords, connectionWords, isQuestion, sharedWords } from "./wording";

/** The feed of the whole company. It records what is done to devices; other features add the rest. */
export function activityArea(world: Simulator & { people: People; devices: Devices }) {
  const { people, devices } = world;
  const activity = createFeed(world);

  devices.onCommand(({ device, method, params, road, by, failure }) => {
    // Servers don't see commands in the local network.
    if (road === "local" || isQuestion(method)) return;
    // A failure is the reason as text, so its mere presence marks the event as failed and the text
    // becomes the detail.
    const outcome = { failed: failure !== undefined, detail: failure };
    activity.record({ ...commandWords(method, params), ...outcome, device: device.record, by });
  });
  devices.onShared(({ device, values, by }) =>
    activity.record({ ...sharedWords(Object.keys(values)), device: device.record, by }),
  );
  devices.onConnection(({ device, online, at }) =>
    activity.record({ ...connectionWords(online), device: device.record, at }),
  );

  for (const { name } of DEMO_FLEET) {
    const device = devices.named(name)!;
    // Present only if the device has lost its connection before. The event gets that earlier time
    // instead of the current one.
    const lostAt = device.attributes.get("lastDisconnectTime")?.value;
    if (typeof lostAt === "number")
      activity.record({ ...connectionWords(false), device: device.record, at: lostAt });
    // `began` is the time of this call, not of the first reading, so the past still ends at the
    // start if the clock has moved on meanwhile.
    activity.addPast((random, began) => {
      for (const event of demoPast(device, people, random, began))
        activity.record({ ...event, device: device.record });
    });
  }
  return { activity };
}
