import { DeviceId, inTime, type OrvantaClient } from "@kestrin/client";

type Client = Pick<OrvantaClient, "getAttributeService">;

/** What a device has under this name: each scope can hold a value of its own. The caller tells of a failure. */
export const fetchAttributeValues = async (client: Client, deviceId: string, key: string) => {
  const asked = client.getAttributeService().getAttributeKvEntries(DeviceId(deviceId), [key]);
  const entries = await inTime(asked, 15_000);
  return entries.filter((entry) => entry.key === key).map(({ value }): unknown => value);
};

/** One attribute of a device; undefined when it has none of that name. The caller tells of a failure. */
export const fetchAttribute = async (client: Client, deviceId: string, key: string): Promise<unknown> =>
  (await fetchAttributeValues(client, deviceId, key))[0];
