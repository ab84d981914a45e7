import { chance, DAY, HOUR, MINUTE } from "../device/signals";

type StopState = "fault" | "idle" | "setup";

export interface Machine {
  readonly id: string;
  readonly seed: number;
  readonly name: string;
  readonly code: string;
  /** The names of its site and, if there is one, its area. */
  readonly site: string;
  readonly area?: string;
  /** For equipment that doesn't run and stop: its state at a time. */
  readonly condition?: (time: number) => string;
}

export interface Stop {
  readonly id: string;
  readonly machine: Machine;
  readonly state: StopState;
  readonly start: number;
  readonly end: number;
  /** From 0 up to 1, for further random choices. */
  readonly luck: number;
}

const [HARBOUR, HILL] = ["Harbour plant", "Hill warehouse"];

const dueForBlowdown = (time: number) => (time % DAY < 3 * HOUR ? "warning" : "ok");

export const MACHINES: readonly Machine[] = [
  { name: "Filler", code: "FL-01", site: HARBOUR, area: "Line 1" },
  { name: "Capper", code: "CP-01", site: HARBOUR, area: "Line 1" },
  { name: "Case packer", code: "CS-02", site: HARBOUR, area: "Line 2" },
  { name: "Palletiser", code: "PL-01", site: HARBOUR, area: "Packing hall" },
  { name: "Steam boiler", code: "SB-01", site: HARBOUR, area: "Boiler room", condition: dueForBlowdown },
  { name: "Blast freezer", code: "BF-01", site: HARBOUR, area: "Freezer room", condition: () => "offline" },
  { name: "Standby generator", code: "DG-01", site: HARBOUR, condition: () => "unwired" },
  { name: "Stacker crane", code: "SC-01", site: HILL, area: "Aisle A" },
  { name: "Stretch wrapper", code: "SW-01", site: HILL, area: "Loading bay" },
].map((machine, at) => Object.assign(machine, { id: `machine-${at + 1}`, seed: 7_368_787 * (at + 1) }));

/** A machine stops at most once in a slot, so that its state at any time can be computed without a record. */
const SLOT = 3 * HOUR;

function stopIn(machine: Machine, slot: number): Stop | undefined {
  const roll = (question: number) => chance(machine.seed, slot * 8 + question);
  if (machine.condition || roll(0) < 0.4) return undefined;
  const state = roll(1) < 0.25 ? "fault" : roll(1) < 0.75 ? "idle" : "setup";
  const length = Math.round((1 + 70 * roll(2) ** 2) * MINUTE);
  const start = slot * SLOT + Math.round(roll(3) * (SLOT - length));
  return { id: `${machine.id}:${slot}`, machine, state, start, end: start + length, luck: roll(4) };
}

/** The stops that overlap a period. */
export function stopsOf(machine: Machine, from: number, to: number): Stop[] {
  const stops: Stop[] = [];
  for (let slot = Math.floor(from / SLOT); slot * SLOT <= to; slot++) {
    const stop = stopIn(machine, slot);
    if (stop && stop.start <= to && stop.end > from) stops.push(stop);
  }
  return stops;
}

export function stopWithId(id: string) {
  const [, machineId, slot] = /^(.+):(\d+)$/.exec(id) ?? [];
  const machine = MACHINES.find((one) => one.id === machineId);
  return machine && stopIn(machine, Number(slot));
}

export const stateAt = (machine: Machine, time: number) =>
  machine.condition?.(time) ?? stopsOf(machine, time, time)[0]?.state ?? "running";
