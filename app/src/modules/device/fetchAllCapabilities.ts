import { attributeKey, EntityData, type OrvantaClient } from "@kestrin/client";
import { everyRow, queryOf } from "@/utils/services/brand/lookUps";
import { DeviceCapabilities } from "./DeviceCapabilities";

/**
 * @public What every device reports about its abilities, in a few requests however many there are; undefined for one
 * that reports nothing.
 */
export const fetchAllCapabilities = async (client: OrvantaClient) => {
  const query = { ...queryOf("DEVICE", ["name"], 1000), latestValues: [attributeKey("device_info")] };
  const rows = await everyRow(client, query);
  return new Map(
    rows.map((row) => [
      row.entityId.id,
      DeviceCapabilities.tryParse(EntityData.attribute(row, "device_info")),
    ]),
  );
};
