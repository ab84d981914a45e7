/*
 * Turns the trigger of an automation into a subscription that calls `fire` with a record of what
 * happened. `arm` chooses the source by kind: a timer that plans itself again, device readings,
 * weather or phone positions. Readings and weather share `matcher`, which keeps the last value and
 * the cooldown in its closure, so arming again starts with fresh state. Call the returned function
 * before arming the same automation again, or both subscriptions will fire.
 */
import { type JsonRecord, listOf, toText } from "../../json";
import { MINUTE, SECOND } from "../device/signals";
import { type Automation, numberOf, type World } from "./automation";
import { compare, deviceOf } from "./conditions";
import { nextTimeOfDay } from "./localTime";
import { metresBetween, type LatLng } from "../town/plane";
import type { Positions } from "./positions";
import { nextSunEvent, type Weather } from "./sky";

type Surroundings = World & { weather: Weather; positions: Positions };
type Fire = (input: JsonRecord) => void;

const WEATHER_EVERY = 15 * MINUTE;

function byTheClock(
  { clock }: World,
  automation: Automation,
  fire: Fire,
  next: (after: number) => number | undefined,
) {
  let stop: (() => void) | undefined;
  const plan = (after: number) => {
    const due = (automation.nextRunAt = next(after));
    // No further time ends the series; `nextRunAt` is then already undefined.
    if (due === undefined) return;
    stop = clock.after(due - clock.now(), () => {
      // Planned before firing, so `nextRunAt` shows the following time while `fire` runs, and a
      // stop called from there reaches the new timer. It counts on from the due time and not from
      // the present, so a late call skips no time.
      plan(due);
      fire({ kind: "schedule" });
    });
  };
  plan(clock.now());
  return () => {
    stop?.();
    automation.nextRunAt = undefined;
  };
}

/**
 * Decides which of a series of values starts the automation. Without a cooldown a value must leave the range and
 * return.
 */
function matcher({ clock }: World, { definition }: Automation, first: unknown) {
  const { trigger, cooldownSec } = definition;
  let [last, held, restsUntil] = [first, false, 0];
  return (value: unknown) => {
    const isChange = trigger.op === "changed";
    // The value at arming is the first to compare with, so a repeat of it is no change. If there
    // was none, the first value counts as a change.
    const holds = isChange ? value !== last : compare(value, trigger.op, trigger.value);
    // For a range above 30 without a cooldown, the values 29, 31, 32, 28 and 33 fire at 31 and 33.
    // With a cooldown, a value that stays in the range fires again once the rest is over.
    const fires = holds && (isChange || cooldownSec > 0 || !held) && clock.now() >= restsUntil;
    // Remembered even if nothing fires, so a change during the cooldown is used up and isn't made
    // good afterwards.
    [last, held] = [value, holds];
    if (fires) restsUntil = clock.now() + cooldownSec * SECOND;
    return fires;
  };
}

function onReading(world: World, automation: Automation, fire: Fire) {
  const { trigger } = automation.definition;
  const [deviceId, key] = [toText(trigger.deviceId), toText(trigger.key)];
  // Looked up again for each reading, so a device that the automation no longer reaches starts
  // nothing, and its values don't touch the matcher.
  const reached = () => deviceOf(world, automation, deviceId);
  const matches = matcher(world, automation, reached()?.signals.get(key)?.at(world.clock.now()));
  return world.devices.onReading({ deviceId, keys: [key] }, ({ value }) => {
    if (reached() && matches(value)) fire({ kind: "reading", deviceId, key, value });
  });
}

function onWeather(world: Surroundings, automation: Automation, fire: Fire) {
  const { key, lat, lng } = automation.definition.trigger;
  const now = () => world.weather.at(toText(key), numberOf(lat), numberOf(lng));
  const matches = matcher(world, automation, now());
  const look = () => {
    const value = now();
    if (value !== undefined && matches(value)) fire({ kind: "weather", key, value });
  };
  // Both sources feed one matcher. Without a cooldown, a set value that has fired at once doesn't
  // fire again at the next regular look.
  const stops = [world.clock.every(WEATHER_EVERY, look), world.weather.onSet(look)];
  return () => stops.forEach((stop) => stop());
}

function onCrossing({ positions }: Surroundings, { author, definition }: Automation, fire: Fire) {
  const { lat, lng, radiusM, on } = definition.trigger;
  const middle = { lat: numberOf(lat), lng: numberOf(lng) };
  const isInside = (spot: LatLng) => metresBetween(middle, spot) <= numberOf(radiusM, 150);
  const known = positions.of(author.userId);
  // The first position only shows where the phone is, not that it arrived or left.
  let wasInside = known && isInside(known);
  return positions.onReport((report) => {
    if (report.userId !== author.userId) return;
    const inside = isInside(report);
    // While no position is known, `wasInside` is undefined, which equals neither true nor false,
    // so the first report can't count as a crossing.
    const crossed = wasInside === !inside;
    wasInside = inside;
    if (crossed && inside === (on !== "leave")) fire({ kind: "location", on: inside ? "enter" : "leave" });
  });
}

/** Listens for the trigger of an automation, and returns the function that stops this. */
export function arm(world: Surroundings, automation: Automation, fire: Fire): (() => void) | undefined {
  const { kind, trigger, tz } = automation.definition;
  const timed = (next: (after: number) => number | undefined) => byTheClock(world, automation, fire, next);
  switch (kind) {
    case "schedule":
      return timed((after) => nextTimeOfDay(after, toText(trigger.time), listOf(trigger.days), tz));
    case "timer":
      // After it has fired, its time is no longer later than `after`, so nothing more is planned.
      // An unreadable date gives NaN, which fails the same comparison.
      return timed((after) => [Date.parse(toText(trigger.fireAt))].find((due) => due > after));
    case "sun":
      return timed((after) => nextSunEvent(after, trigger));
    case "device":
      return onReading(world, automation, fire);
    case "weather":
      return onWeather(world, automation, fire);
    case "geofence":
      return onCrossing(world, automation, fire);
    default:
      // Presence and security: the feature for homes reports these events.
      return undefined;
  }
}
