import { DeviceId, type OrvantaClient } from "@kestrin/client";
import { inTime } from "@/utils/inTime";
import { quietly } from "@/utils/requests";

/** One attribute of a device; undefined when it has none of that name. The caller tells of a failure. */
export const fetchAttribute = async (
  client: Pick<OrvantaClient, "getAttributeService">,
  deviceId: string,
  key: string,
): Promise<unknown> => {
  const asked = client.getAttributeService().getAttributeKvEntries(DeviceId(deviceId), [key], quietly);
  return (await inTime(asked, 15_000)).find((entry) => entry.key === key)?.value;
};
