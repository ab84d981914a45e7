import { notFound } from "../../area";
import type { Ground } from "../../ground";
import type { Alarm } from "../alarm/alarm";
import type { Alarms } from "../alarm/alarms";
import { HOUR } from "../device/signals";

export interface Picture {
  readonly id: string;
  readonly at: number;
  readonly camera: BrandCamera;
  readonly description?: string;
  readonly alarmId?: string;
  readonly byName?: string | null;
}

export interface BrandCamera {
  readonly id: string;
  readonly customerId: string;
  readonly name: string;
  record: boolean;
  enabled: boolean;
  /** While it is set, the camera provides no video and no picture. */
  lastError?: string;
  /** When its relay was started. */
  liveSince?: number;
  /** The devices whose alarms make it take a picture. */
  readonly watches: readonly string[];
}

/** The company's cameras at the brand backend: one streaming, one idle, one off and one failing. */
export function createCameras({ alarms, clock, people, random }: Ground & { alarms: Alarms }) {
  const { customerId } = people.company;
  const camera = (id: string, name: string, rest: Partial<BrandCamera> = {}): BrandCamera => ({
    id,
    customerId,
    name,
    record: false,
    enabled: true,
    watches: [],
    ...rest,
  });
  const yard = camera("yard", "Loading yard", {
    record: true,
    liveSince: clock.now() - 30 * HOUR,
    watches: ["KT1-4001", "KC8-1002"],
  });
  const all = [
    yard,
    camera("gate", "Main gate"),
    camera("boiler", "Boiler room", { record: true, enabled: false }),
    camera("fence", "North fence", {
      record: true,
      lastError: "The camera did not answer: connection timed out",
    }),
  ];
  /** The newest first. */
  const pictures: Picture[] = [];
  const keep = (picture: Omit<Picture, "id">, id = random.uuid()) => {
    pictures.unshift({ ...picture, id });
    return pictures[0]!;
  };

  const atAlarm = ({ id, createdTime, originator }: Alarm) => {
    for (const one of all)
      if (one.enabled && !one.lastError && one.watches.includes(originator.name)) {
        const description = "Gate 2 is open, and a forklift crosses the yard.";
        keep({ camera: one, at: createdTime, alarmId: id, description }, `${one.id}-${id}`);
      }
  };
  for (const hours of [52, 27, 5])
    keep({ camera: yard, at: clock.now() - hours * HOUR, byName: "Dana Meyer" }, `yard-${hours}`);
  for (const alarm of alarms.all.values()) if (alarm.type === "Door left open") atAlarm(alarm);
  alarms.onRaised(atAlarm);

  return {
    all,
    pictures: pictures as readonly Picture[],
    keep,
    /** False for a server that has no live video set up. */
    video: true,
    named(name: string) {
      const found = all.find((one) => one.name === name);
      if (!found) throw notFound(`No camera is named ${name}`);
      return found;
    },
  };
}
