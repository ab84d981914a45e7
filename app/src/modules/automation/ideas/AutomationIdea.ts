/*
 * Turns device names and energy use into suggestions for automations. `ideasFor` picks them in
 * three passes that share one list and one set of taken ids: devices with unusual use, then one
 * pump with one tank, then single devices by the rules on names. Callers pass it the ids from
 * `devicesUsed`, so that a device some automation already mentions is left out. The functions on
 * `AutomationIdea` then put an idea into words.
 */
import { S } from "@/generated/S";
import { deviceIdsIn } from "@/utils/deviceIdsIn";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Automation } from "../Automation";

export type IdeaKind = "nightOff" | "sunset" | "tankLow" | "pumpTank" | "cooling" | "heater" | "gate";

/** Something that a device without an automation could do, guessed from its name. */
export interface AutomationIdea {
  readonly kind: IdeaKind;
  readonly device: DeviceLite;
  /** The tank that a pump fills. */
  readonly second?: DeviceLite;
  /** The device used more energy than usual. */
  readonly unusual?: boolean;
}

export const AutomationIdea = {
  sentence: ({ kind, device, second }: AutomationIdea): string =>
    ({
      nightOff: S.idNightOff,
      sunset: S.idSunset,
      tankLow: S.idTankLow,
      pumpTank: (pump: string) => S.idPumpTank(pump, second?.name ?? ""),
      cooling: S.idCooling,
      heater: S.idHeater,
      gate: S.idGate,
    })[kind](device.name),

  why: ({ unusual }: AutomationIdea): string => (unusual ? S.idWhyEnergy : S.idWhyUnused),
};

/**
 * A mention anywhere in an automation counts, and so does an automation that is switched off.
 */
export const devicesUsed = (automations: readonly Automation[]): Set<string> =>
  new Set(
    automations.flatMap(({ trigger, conditions, actions, flow }) =>
      deviceIdsIn([trigger, conditions, actions, flow]),
    ),
  );

const words = {
  tank: "tank|tanki|sump|reservoir|level",
  pump: "pump|motor|borewell",
  light: "light|lamp|bulb|led|lighting",
  heater: "heater|geyser|boiler",
  cooling: "fan|ac|a/c|aircon|cooler|air con",
  gate: "gate|door|shutter",
};

const called = (anyOf: string) => {
  // A word counts only between characters other than a to z, with an optional plural s: "Tank2"
  // and "Fans" match, but "ac" isn't found in "Back door". The words go into the pattern
  // unescaped, so a new one mustn't contain special characters.
  const pattern = new RegExp(`(?:^|[^a-z])(?:${anyOf})s?(?:$|[^a-z])`, "i");
  return ({ name }: DeviceLite) => pattern.test(name);
};

const hasTellingName = called(Object.values(words).join("|"));
const isPump = called(words.pump);
const holdsWater = called(words.tank);
/**
 * A "Tank pump" matches both word lists and counts as a pump, so a device is never its own tank in
 * a pair.
 */
const isTank = (device: DeviceLite) => holdsWater(device) && !isPump(device);

/** The first that fits a device gives its idea. */
const rules: readonly (readonly [IdeaKind, (device: DeviceLite) => boolean])[] = [
  ["tankLow", isTank],
  ["sunset", called(words.light)],
  ["heater", called(words.heater)],
  ["cooling", called(words.cooling)],
  ["gate", called(words.gate)],
  ["nightOff", isPump],
];

const most = 4;

export const ideasFor = (
  devices: readonly DeviceLite[],
  unusualIds: ReadonlySet<string>,
  usedIds: ReadonlySet<string>,
): AutomationIdea[] => {
  const ideas: AutomationIdea[] = [];
  const taken = new Set(usedIds);
  // This check also keeps the limit: after the fourth idea no device is free, and the later passes
  // find nothing.
  const isFree = ({ id }: DeviceLite) => ideas.length < most && !taken.has(id);
  const add = (idea: AutomationIdea) => {
    ideas.push(idea);
    // Both devices of a pair are taken, or the tank would get a second idea from the rules.
    taken.add(idea.device.id).add((idea.second ?? idea.device).id);
  };

  // These go first so that they get the few places, and their names needn't match any words.
  for (const device of devices)
    if (unusualIds.has(device.id) && isFree(device)) add({ kind: "nightOff", device, unusual: true });

  // Filters thousands of names once, not once for each rule.
  const telling = devices.filter(hasTellingName);
  const pump = telling.find((device) => isFree(device) && isPump(device));
  const tank = pump && telling.find((device) => isFree(device) && isTank(device));
  if (pump && tank) add({ kind: "pumpTank", device: pump, second: tank });

  for (const device of telling) {
    // False for a device that is taken, undefined if no rule fits: neither adds an idea.
    const rule = isFree(device) && rules.find(([, fits]) => fits(device));
    if (rule) add({ kind: rule[0], device });
  }
  return ideas;
};
