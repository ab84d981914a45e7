import { sees } from "../../entities";
import type { Ground } from "../../ground";
import { DAY, MINUTE } from "../device/signals";
import { supplyAlerts } from "../energy/supplyAlerts";
import { type Copy, isPumping, valueAt } from "./copies";

const DRY_AFTER = 10 * MINUTE;
const LEAK_FROM = 30;

function runPump(copy: Copy, now: number) {
  const { device, pump, autoOnPct, autoOffPct } = copy;
  if (!pump?.device.active || autoOnPct === undefined || now - device.lastHeard() > MINUTE) return;
  const [level, isOn] = [valueAt(copy, now), isPumping(copy, now)];
  if (isOn ? level < (autoOffPct ?? 100) : level >= autoOnPct) return;
  // A pump that doesn't answer is tried again with the next look.
  pump.device.call("setOutput", { index: pump.index + 1, value: Number(!isOn) }, 8000).catch(() => undefined);
}

/** What is wrong now, by the type of its alert. */
function troubles(copy: Copy, now: number): Record<string, string | false> {
  const { name, kind, lowPct, highPct } = copy;
  const [value, earlier] = [valueAt(copy, now), valueAt(copy, now - DRY_AFTER)];
  if (kind === "flow")
    return {
      leak:
        Math.min(value, earlier) >= LEAK_FROM && `${name} may leak: ${Math.round(value)} L/min keep flowing`,
    };
  const hasPumped = isPumping(copy, now) && isPumping(copy, now - DRY_AFTER);
  return {
    low_level: value <= lowPct && `${name} is low: ${Math.round(value)}%`,
    high_level: value >= highPct && `${name} is nearly full: ${Math.round(value)}%`,
    pump_dry_run:
      hasPumped && value <= earlier && value < 100 && `The pump of ${name} runs, but the level does not rise`,
  };
}

/** Runs the pumps by the minute, and raises the alerts. */
export function watchWater(world: Ground, copies: () => Copy[]) {
  const { clock } = world;
  const look = () => {
    for (const copy of copies()) runPump(copy, clock.now());
    // Of a long jump only the last days matter.
    clock.after(Math.max(MINUTE, clock.jumpLeft() - 2 * DAY), look);
  };
  clock.after(MINUTE, look);

  /** A problem that has ended and returns causes a new alert. */
  const since = new Map<string, number>();
  supplyAlerts(world, "water", (account, raise) => {
    for (const copy of copies().filter(({ device }) => sees(account, device.record)))
      for (const [type, message] of Object.entries(troubles(copy, copy.device.lastHeard()))) {
        const key = `${type} ${copy.device.record.id} ${copy.sensorIndex}`;
        if (!message) since.delete(key);
        else {
          since.set(key, since.get(key) ?? clock.now());
          raise(type, `${key} ${since.get(key)}`, message);
        }
      }
  });
}
