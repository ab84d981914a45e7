import { DeviceId, isObject } from "@kestrin/client";
import type { Services } from "@/core/context/services";
import { callDevice } from "@/utils/services/device/callDevice";
import { isConnectionError, when } from "@/utils/services/failure/failureOf";
import type { AppBinding } from "../design/AppBinding";
import { valueText } from "../values/transform";

/**
 * The value of a control that shows none yet: "getDac1" returns what "setDac" sets. Many devices don't know such a
 * request. Then it is the server's last value; undefined if there is none either.
 */
export const askValue = async ({ client, live }: Services, bind: AppBinding): Promise<unknown> => {
  const { deviceId = "", channel, rpc, index } = bind;
  if (rpc?.startsWith("set")) {
    const call = { method: `get${rpc.slice(3)}${index ?? ""}`, timeout: 5000, refusedBy: "tile" } as const;
    const reply = await callDevice(client, deviceId, call).catch(
      when((error) => !isConnectionError(error), undefined),
    );
    const value = valueText(isObject(reply) ? reply["value"] : reply);
    if (channel !== undefined && value !== "") live.answer(deviceId, channel, value);
    if (value !== "") return value;
  }
  if (channel === undefined) return undefined;
  const [latest] = await client.getAttributeService().getLatestTimeseries(DeviceId(deviceId), [channel]);
  return latest?.value;
};
