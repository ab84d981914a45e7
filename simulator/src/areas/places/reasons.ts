/*
 * Holds the reasons for a stop and works out which one, if any, was given for it. The choice
 * depends on nothing but the stop's state and `luck`, so the same stop gets the same answer each
 * time.
 */
import type { Stop } from "./machines";

interface Reason {
  readonly id: string;
  readonly key: string | null;
  readonly label: string;
  readonly planned: boolean;
}

export interface Said {
  readonly reason: Reason | undefined;
  readonly note: string | null;
  readonly by: string | null;
}

const reason = (key: string, label: string, planned = false) => ({
  id: `reason-${key}`,
  key,
  label,
  planned,
});

export const REASONS: readonly Reason[] = [
  reason("breakdown", "Breakdown"),
  reason("material", "No material"),
  reason("quality", "Quality check"),
  reason("people", "No operator"),
  reason("power", "Mains failure"),
  { id: "reason-labels", key: null, label: "Label roll jammed", planned: false },
  reason("setup", "Changeover", true),
  reason("break", "Break", true),
  reason("maintenance", "Maintenance", true),
];

/**
 * Repeated names weigh more: three of four explained faults are breakdowns.
 */
const LIKELY = {
  fault: ["breakdown", "breakdown", "breakdown", "labels"],
  idle: ["material", "material", "break", "people"],
  setup: ["setup", "setup", "setup", "quality"],
};

/** The shift lead gets round to about half of the stops. */
export function saidOnTheFloor({ state, luck }: Stop): Said | undefined {
  // The factor is twice the length of a list, so `luck` from 0.5 finds nothing. For a fault, 0.4
  // gives index 3, "labels"; 0.7 gives index 5, no reason.
  const name = LIKELY[state][Math.floor(luck * 8)];
  if (!name) return undefined;
  const note = name === "labels" ? "The new rolls are wound too tightly." : null;
  return { reason: REASONS.find(({ id }) => id === `reason-${name}`), note, by: "Shift lead" };
}
