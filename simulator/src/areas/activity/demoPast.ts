/*
 * Makes up the events that a device had before the simulator started, one by one as a generator.
 * They aren't in order of time, which is fine because the feed sorts by `at`, and they name no
 * device, so the caller has to add it. The random draws happen in a fixed sequence: adding or
 * moving one changes the rest of the past for the same seed.
 */
import type { Random } from "../../area";
import type { Device } from "../device/device";
import { DAY, HOUR, MINUTE, SECOND } from "../device/signals";
import { accountOf, type People } from "../people/people";
import type { FeedEvent } from "./feed";
import { commandWords, connectionWords } from "./wording";

/** Outputs that people switch by hand, by the name of their device. */
const BY_HAND: Readonly<Record<string, number>> = {
  "KC8-1001": 4,
  "KS1-2001": 1,
  "KS1-2002": 1,
  "KS1-2003": 1,
};

/**
 * Two weeks of a device's past that match its readings: the same switching, and the restart that its uptime implies.
 */
export function* demoPast(
  device: Device,
  { demo }: People,
  random: Random,
  now: number,
): Generator<FeedEvent> {
  const admin = accountOf(demo.admin);
  // The demo user acts on devices of the own customer, the administrator on all others.
  const staff = device.record.customerId === demo.demo.customerId ? accountOf(demo.demo) : admin;
  const daysAgo = (low: number, high: number) => now - Math.round(random.between(low, high) * DAY);

  const added = { kind: "device", text: "Added to the company", say: { key: "addedToCompany" } } as const;
  yield { ...added, by: admin, at: device.record.createdTime };

  // The update is ordered 30 seconds before this moment, the connection drops 8 seconds before it,
  // and success is reported one second after it.
  const restart = now - 11 * DAY;
  yield { ...commandWords("ota", {}), by: admin, at: restart - 30 * SECOND };
  yield { ...connectionWords(false), at: restart - 8 * SECOND };
  yield { ...connectionWords(true), at: restart };
  const installed = { kind: "firmware", text: "Update installed", say: { key: "fwSucceeded" } } as const;
  yield { ...installed, tone: "ok", at: restart + SECOND };

  // A device that isn't in the table gives no index, so no signal is found and its past ends at
  // the return below, without switching, settings or a failed restart.
  const index = BY_HAND[device.record.name];
  const output = device.signals.get(`do${index}`);
  if (!output) return;
  for (let at = Math.ceil((now - 14 * DAY) / HOUR) * HOUR; at < now; at += HOUR) {
    const value = output.at(at);
    // A change counts if the value on the full hour differs from the one a millisecond earlier.
    // Hours in which the device wasn't heard are left out, since nobody could have switched it
    // then.
    if (value !== output.at(at - 1) && device.wasHeardAt(at))
      yield { ...commandWords("setOutput", { index, value }), by: staff, at };
  }

  // Somebody needed a few tries to get the settings right.
  const began = daysAgo(4, 9);
  // Two tries are told as 4 minutes and then 2 minutes after `began`.
  for (let tries = random.pick([1, 2, 5]); tries > 0; tries--)
    yield { ...commandWords("setConfig", { section: "output" }), by: admin, at: began + tries * 2 * MINUTE };

  const tried = daysAgo(0.5, 2.5);
  // The failed restart is only told if the device was silent at the drawn time, or it would
  // contradict the readings.
  if (!device.wasHeardAt(tried))
    yield {
      ...commandWords("reboot", {}),
      by: staff,
      failed: true,
      detail: "The device is not connected",
      at: tried,
    };
}
