import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import * as read from "@/utils/read";
import type { ReportColumn } from "./report";

/** Replaces the name of an unknown device. */
export const shortId = (id: string) => id.slice(0, 8);

/** The format of a number; what is none shows as 0. */
export const decimals = (count: number) => (value: unknown) => fixed(read.numeric(value) ?? 0, count);

export const deviceColumn = (devices: readonly { id: string; name: string }[]): ReportColumn => ({
  key: "deviceId",
  label: S.egColDevice,
  format(value) {
    const id = read.asText(value) ?? "";
    return devices.find((device) => device.id === id)?.name ?? shortId(id);
  },
});
