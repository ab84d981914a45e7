import { attributeKey, EntityData, type OrvantaClient } from "@kestrin/client";
import { among, everyRow, queryOf } from "@/utils/services/brand/lookUps";
import { DeviceCapabilities } from "./DeviceCapabilities";

/**
 * @public What every device, or each of these, reports about its abilities, in a few requests however many there are;
 * undefined for one that reports nothing.
 */
export const fetchAllCapabilities = async (client: OrvantaClient, ids?: readonly string[]) => {
  const query = { ...queryOf("DEVICE", ["name"], 1000), latestValues: [attributeKey("device_info")] };
  const rows = await everyRow(client, ids ? among(ids, query) : query);
  return new Map(
    rows.map((row) => [
      row.entityId.id,
      DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info")),
    ]),
  );
};
