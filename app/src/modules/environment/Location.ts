import { DeviceId, OrvantaError } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { byLowerCase } from "@/utils/byLowerCase";
import { fewAtOnce } from "@/utils/fewAtOnce";
import * as read from "@/utils/read";
import { quietly } from "@/utils/requests";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";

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

/** The list names the devices of other sites too, and those that have just gone. Neither is a failure. */
const isOutOfReach = (error: unknown) =>
  error instanceof OrvantaError && [403, 404].includes(error.status ?? 0);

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
  const failure = outcomes
    .map((one): unknown => (one.status === "rejected" ? one.reason : undefined))
    .find((reason) => reason !== undefined && !isOutOfReach(reason));
  if (answers.length === 0 && failure !== undefined) throw failure;
  return { answers, failure };
}

export async function fetchLocations(services: Pick<Services, "backend" | "client">) {
  const attributes = services.client.getAttributeService();
  const { answers, failure } = await askEach(await fetchDevicesEverywhere(services), async ({ id, name }) => {
    const entries = await attributes.getLatestTimeseries(DeviceId(id), envKeys, quietly);
    const known = entries.flatMap(({ key, value, ts }) => {
      const number = read.numeric(value);
      return read.oneOf(key, envKeys) && number !== undefined ? { key, number, ts } : [];
    });
    if (known.length === 0) return undefined;
    const values = Object.fromEntries(known.map(({ key, number }) => [key, number]));
    return { id, name, values, at: Math.max(...known.map(({ ts }) => ts)) };
  });
  const locations: Location[] = answers.sort(byLowerCase(({ name }) => name));
  return { locations, failure };
}
