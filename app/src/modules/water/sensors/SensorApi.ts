import type { OrvantaClient } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { mergeEdits } from "@/utils/mergeEdits";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { userSetting } from "@/utils/services/account/userSetting";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { hkey, mirroredForm, readEntries, readFlow, readTank, storedForm, type Sensor } from "./Sensor";

type Servers = Pick<Services, "client" | "backend">;

const stored = {
  tank: userSetting("kestrinWaterTanks", read.object),
  flow: userSetting("kestrinWaterFlows", read.object),
};

const readers = { tank: readTank, flow: readFlow };

const mirrorOf = ({ deviceId, sensorIndex }: Sensor) =>
  path`/api/water/devices/${deviceId}/${String(sensorIndex)}`;

/** The tanks, then the flow meters. */
export async function fetchSensors(client: OrvantaClient): Promise<Sensor[]> {
  const [tanks, flows] = await Promise.all([stored.tank.read(client), stored.flow.read(client)]);
  return [...readEntries(tanks, readTank), ...readEntries(flows, readFlow)];
}

/** The sensor is saved in the user settings, but the backend has no copy. */
export class NotMirrored extends Error {
  override name = "NotMirrored";
}

/**
 * Returns all sensors of its kind as they are now stored. `earlier` is the sensor as it was opened, and as it was sent
 * since without an answer. Fails as gone if it was removed since, unless it `isNew`.
 */
export async function saveSensor(
  { client, backend }: Servers,
  earlier: readonly Sensor[],
  edited: Sensor,
  isNew = false,
): Promise<Sensor[]> {
  const key = hkey(edited);
  const reader = readers[edited.kind];
  const map = await stored[edited.kind].change(client, (now) => {
    if (!isNew && !now[key]) throw new KestrinBackendException(404, "");
    const known = read.object(now[key]);
    // Values that nobody has set yet are stored as the form shows them.
    const shown = storedForm(now[key] ? reader(edited, known) : edited);
    const merged = earlier.reduce(
      (now, before) => mergeEdits(storedForm(before), storedForm(edited), now).value,
      shown,
    );
    // Merged from two people's edits, the two levels could have the pump switch every minute.
    const levels = edited.kind === "tank" && Number(merged["autoOn"]) >= Number(merged["autoOff"]);
    return {
      ...now,
      [key]: { ...known, ...merged, ...(levels && { autoOn: edited.autoOn, autoOff: edited.autoOff }) },
    };
  });
  const sensor = { ...edited, ...reader(edited, read.object(map[key])) };
  await backend.put(mirrorOf(sensor), mirroredForm(sensor)).catch((cause: unknown) => {
    throw new NotMirrored("The backend has no copy of the sensor", { cause });
  });
  return readEntries<Sensor>(map, reader);
}

/**
 * Returns the others of its kind. The backend's copy goes first, so that no pump runs by an entry that nobody can see.
 */
export async function deleteSensor({ client, backend }: Servers, sensor: Sensor): Promise<Sensor[]> {
  await backend.delete(mirrorOf(sensor));
  const map = await stored[sensor.kind].change(client, (map) =>
    Object.fromEntries(Object.entries(map).filter(([key]) => key !== hkey(sensor))),
  );
  return readEntries<Sensor>(map, readers[sensor.kind]);
}
