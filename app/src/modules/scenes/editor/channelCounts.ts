import type { OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice } from "@/utils/services/device/callDevice";
import { asInt } from "../SceneAction";

/** For a device that doesn't tell. */
export const usualCounts = { output: 4, flag: 8, dac: 2 };

/** More than any board has: a wild answer must not draw a million tiles. */
const most = 256;

const count = (said: unknown, usual: number) => {
  const number = asInt(said) ?? 0;
  return number < 1 ? usual : Math.min(number, most);
};

/** How many channels of each kind a device has. */
export async function fetchChannelCounts(client: Pick<OrvantaClient, "getDeviceService">, deviceId: string) {
  const question = {
    method: "devConfig",
    params: { action: "get" },
    timeout: 5000,
    refusedBy: "usual",
  } as const;
  const reply = read.object(await callDevice(client, deviceId, question));
  return {
    output: count(reply["num_outputs"], usualCounts.output),
    flag: count(reply["num_vflags"], usualCounts.flag),
    dac: count(reply["num_dac"], usualCounts.dac),
  };
}
