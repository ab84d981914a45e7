import type { OrvantaClient } from "@kestrin/client";
import { path } from "@/utils/requests";

interface Wanted {
  readonly keys: readonly string[];
  readonly from: number;
  readonly to: number;
  /** For each key. */
  readonly limit: number;
  readonly orderBy: "ASC" | "DESC";
  /** Without it, every value comes as a text. */
  readonly useStrictDataTypes: boolean;
}

/** A device's single readings as the platform sends them. They can be megabytes, so a worker is to decode them. */
export const fetchRawReadings = async (client: OrvantaClient, deviceId: string, wanted: Wanted) => {
  const reply = await client.get(path`/api/plugins/telemetry/DEVICE/${deviceId}/values/timeseries`, {
    query: {
      keys: wanted.keys.join(","),
      interval: "0",
      agg: "NONE",
      limit: String(wanted.limit),
      orderBy: wanted.orderBy,
      useStrictDataTypes: String(wanted.useStrictDataTypes),
      startTs: String(wanted.from),
      endTs: String(wanted.to),
    },
    asStream: true,
  });
  return new Response(reply as ReadableStream | undefined).blob();
};
