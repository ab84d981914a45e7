import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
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

const idsIn = (value: unknown): string[] => {
  if (!isObject(value)) return read.list(value).flatMap(idsIn);
  return [...read.texts([value["deviceId"]]), ...Object.values(value).flatMap(idsIn)];
};

export const devicesUsed = (automations: readonly Automation[]): Set<string> =>
  new Set(
    automations.flatMap(({ trigger, conditions, actions, flow }) =>
      idsIn([trigger, conditions, actions, flow]),
    ),
  );

const called = (words: string) => {
  const pattern = new RegExp(`(?:^|[^a-z])(?:${words})s?(?:$|[^a-z])`, "i");
  return ({ name }: DeviceLite) => pattern.test(name);
};

const isPump = called("pump|motor|borewell");
const holdsWater = called("tank|tanki|sump|reservoir|level");
const isTank = (device: DeviceLite) => holdsWater(device) && !isPump(device);

/** The first that fits a device gives its idea. */
const rules: readonly (readonly [IdeaKind, (device: DeviceLite) => boolean])[] = [
  ["tankLow", isTank],
  ["sunset", called("light|lamp|bulb|led|lighting")],
  ["heater", called("heater|geyser|boiler")],
  ["cooling", called("fan|ac|a/c|aircon|cooler|air con")],
  ["gate", called("gate|door|shutter")],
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
  const isFree = ({ id }: DeviceLite) => ideas.length < most && !taken.has(id);
  const add = (idea: AutomationIdea) => {
    ideas.push(idea);
    taken.add(idea.device.id).add((idea.second ?? idea.device).id);
  };

  for (const device of devices)
    if (unusualIds.has(device.id) && isFree(device)) add({ kind: "nightOff", device, unusual: true });

  const pump = devices.find((device) => isFree(device) && isPump(device));
  const tank = pump && devices.find((device) => isFree(device) && isTank(device));
  if (pump && tank) add({ kind: "pumpTank", device: pump, second: tank });

  for (const device of devices) {
    const rule = isFree(device) && rules.find(([, fits]) => fits(device));
    if (rule) add({ kind: rule[0], device });
  }
  return ideas;
};
