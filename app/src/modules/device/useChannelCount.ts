import type { OrvantaClient } from "@kestrin/client";
import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { callDevice } from "@/utils/services/device/callDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { deviceKey, useCapabilities } from "./deviceQueries";

/** More than any board has: a wild answer must not draw a million tiles. */
const most = 256;

/** As a number, 0 means that there are none. As a text it means unknown. */
const countIn = (said: unknown) => {
  const count = typeof said === "number" ? Math.round(said) : read.integer(said) || undefined;
  return count === undefined ? undefined : clamp(count, 0, most);
};

const fetchCounts = async (client: Pick<OrvantaClient, "getDeviceService">, deviceId: string) => {
  const question = {
    method: "devConfig",
    params: { action: "get" },
    timeout: 5000,
    refusedBy: "usual",
  } as const;
  const { num_outputs, num_vflags, num_dac } = read.object(await callDevice(client, deviceId, question));
  return { output: countIn(num_outputs), flag: countIn(num_vflags), dac: countIn(num_dac) };
};

interface Wish {
  /** Undefined until one is chosen; the count is then `usual`. */
  readonly deviceId: string | undefined;
  readonly kind: "output" | "flag" | "dac";
  /** The count for a device that doesn't report one. */
  readonly usual?: number;
  /** Asks the device itself, and not only for what it has once reported to the platform, which never includes flags. */
  readonly asks?: boolean;
}

/** @public How many channels of a kind a device offers to choose from. */
export const useChannelCount = ({ deviceId = "", kind, usual = 8, asks = kind === "flag" }: Wish) => {
  const isChosen = deviceId !== "";
  const { data, error } = useLoad({
    key: deviceKey(deviceId, "channel counts"),
    load: ({ client }) => fetchCounts(client, deviceId),
    forget: true,
    enabled: isChosen && asks,
  });
  const isAsking = isChosen && asks && !data && error === undefined;
  const now = data?.[kind];
  const before = useCapabilities(deviceId, { enabled: isChosen && !isAsking && !now });
  const can = before.data ?? DeviceCapabilities.standard;
  const isLight = kind === "output" && DeviceCapabilities.isLight(can);
  const told = { output: can.output_num, dac: can.dac_num, flag: undefined }[kind];
  // A light has no outputs, but can be switched, so 0 isn't yet the answer.
  const isOpen = before.data === undefined && before.error === undefined;
  return { count: now || (isLight ? 1 : (told ?? (isOpen ? usual : (now ?? usual)))), isAsking };
};
