import type { Ground } from "../../ground";
import { HOUR, MINUTE, type Signal } from "../device/signals";

const CYCLE = 20 * MINUTE;

/** `uptime` is its share of each cycle, `speed` its share of the ideal rate, `scrap` its share of rejects. */
const MACHINES = [
  { name: "Filler", key: "filler", idealRatePerMin: 120, uptime: 0.97, speed: 0.96, scrap: 0.008 },
  { name: "Capper", key: "capper", idealRatePerMin: 120, uptime: 0.88, speed: 0.85, scrap: 0.03 },
  { name: "Case packer", key: "packer", idealRatePerMin: 10, uptime: 0.65, speed: 0.7, scrap: 0.09 },
];

/** A machine that stops at the end of each cycle, and counts only while it runs. */
function signalsOf({ key, idealRatePerMin, uptime, speed, scrap }: (typeof MACHINES)[number], since: number) {
  const running = uptime * CYCLE;
  const ran = (time: number) => Math.floor(time / CYCLE) * running + Math.min(time % CYCLE, running);
  const made = (time: number) => ((ran(time) - ran(since - 720 * HOUR)) / MINUTE) * idealRatePerMin * speed;
  return {
    [`${key}_run`]: { at: (time) => Number(time % CYCLE < running) },
    [`${key}_parts`]: { at: (time) => Math.floor(made(time)) },
    [`${key}_rejects`]: { at: (time) => Math.floor(made(time) * scrap) },
  } satisfies Record<string, Signal>;
}

/** Three machines of the packing line, which work round the clock: one well, one middling, one poorly. */
export function productionArea({ devices, people, userSettings }: Ground) {
  const line = devices.named("KC8-1001")!;
  for (const machine of MACHINES) line.fit(({ since }) => ({ signals: signalsOf(machine, since) }));

  const kestrinProductionMachines = MACHINES.map(({ name, key, idealRatePerMin }) => ({
    name,
    deviceId: line.record.id,
    deviceName: line.record.label,
    runKey: `${key}_run`,
    countKey: `${key}_parts`,
    rejectKey: `${key}_rejects`,
    idealRatePerMin,
    plannedMinPerDay: 1440,
  }));
  for (const { id } of [people.demo.demo, people.demo.admin, people.demo.viewer])
    userSettings.set(id, { kestrinProductionMachines });
  return {};
}
