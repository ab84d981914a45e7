import { DeviceId } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { byLowerCase } from "@/utils/byLowerCase";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { knownOf, sensorsReportWithin } from "@/utils/known";
import * as read from "@/utils/read";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { fetchLatest } from "@/utils/services/brand/fetchLatest";
import { isMissing } from "@/utils/services/failure/failureOf";

export const envKeys = ["temperature", "humidity", "co2", "pm25", "voc", "lux", "pressure"] as const;
export type EnvKey = (typeof envKeys)[number];

/** A device that reports at least one of the quantities. */
export interface Location {
  readonly id: string;
  readonly name: string;
  readonly values: Readonly<Partial<Record<EnvKey, number>>>;
  /** When it last reported any of them. */
  readonly at: number;
}

export const isLive = (location: Location): boolean =>
  knownOf({ value: location, ts: location.at }, { within: sensorsReportWithin }).is === "live";

interface Reading {
  readonly key: string;
  readonly ts: number;
  readonly value: unknown;
}

/** What each device gave, and why some gave nothing. Fails where there are only failures to show. */
export async function askEach<Device, Answer>(
  devices: readonly Device[],
  ask: (device: Device) => Promise<Answer | undefined>,
): Promise<{ answers: Answer[]; failure: unknown }> {
  const inTurn = fewAtOnce(24);
  const outcomes = await Promise.allSettled(devices.map((device) => inTurn(() => ask(device))));
  const answers = outcomes.flatMap((one) =>
    one.status === "fulfilled" && one.value !== undefined ? [one.value] : [],
  );
  // The list names the devices of other sites too, and those that have just gone. Neither is a failure.
  const failure = outcomes
    .map((one): unknown => (one.status === "rejected" ? one.reason : undefined))
    .find((reason) => reason !== undefined && !isMissing(reason));
  if (answers.length === 0 && failure !== undefined) throw failure;
  return { answers, failure };
}

/** Nothing for a device that reports none of the quantities. */
function readReadings(latest: readonly Reading[]): Pick<Location, "values" | "at"> | undefined {
  const known = latest.flatMap(({ key, value, ts }) => {
    const number = read.numeric(value);
    return read.oneOf(key, envKeys) && number !== undefined ? { key, number, ts } : [];
  });
  if (known.length === 0) return undefined;
  const values = Object.fromEntries(known.map(({ key, number }) => [key, number]));
  return { values, at: Math.max(...known.map(({ ts }) => ts)) };
}

/** Of all devices that report any of the quantities, or of those that are known to. */
export async function fetchLocations(
  services: Pick<Services, "backend" | "client">,
  known?: readonly Pick<Location, "id" | "name">[],
) {
  const { client } = services;
  const [devices, listed] = await Promise.all([
    known ?? fetchDevicesEverywhere(services),
    // Thousands of devices can't be asked one by one in time. That is left for those which the platform doesn't list.
    fetchLatest(
      client,
      envKeys,
      known?.map(({ id }) => id),
    ).catch((): Awaited<ReturnType<typeof fetchLatest>> => ({})),
  ]);
  const latestOf = async (id: string): Promise<readonly Reading[]> => {
    const latest = listed[id];
    return latest
      ? Object.entries(latest).map(([key, reading]) => ({ key, ...reading }))
      : client.getAttributeService().getLatestTimeseries(DeviceId(id), envKeys);
  };
  const { answers, failure } = await askEach(devices, async ({ id, name }) => {
    const readings = readReadings(await latestOf(id));
    return readings && { id, name, ...readings };
  });
  const locations: Location[] = answers.sort(byLowerCase(({ name }) => name));
  return { locations, failure };
}
