/*
 * Reads devices together with the attributes that describe them, and picks out the panels. Both
 * exported lists get their rows from fetchRows, turn them into devices and sort them by name.
 */
import { attributeKey, EntityData, type OrvantaClient } from "@kestrin/client";
import { byName, type DeviceLite } from "@/utils/services/brand/DeviceLite";
import { deviceQuery, everyRow, toDevice } from "@/utils/services/brand/lookUps";
import { members } from "../rpc/readers";

/** A device with its own description, and how to reach it in the local network. */
export interface DescribedDevice extends DeviceLite {
  /**
   * Kept as the platform gave it, an object or JSON text. The code that uses it has to read its
   * members.
   */
  readonly info: unknown;
  readonly pairing: unknown;
}

/**
 * Either sign is enough: the flag as 1 or true, or the model alone.
 */
export const isPanelInfo = (value: unknown): boolean => {
  const { panel, model } = members(value);
  return panel === 1 || panel === true || model === "KESTRIN-DISPLAY";
};

const fetchRows = (client: OrvantaClient, ...attributes: string[]) => {
  const latestValues = ["active", ...attributes].map((key) => attributeKey(key));
  return everyRow(client, { ...deviceQuery(500), latestValues });
};

/**
 * Filtered before toDevice, because the description is read from the row.
 */
export const findPanels = async (client: OrvantaClient): Promise<DeviceLite[]> =>
  (await fetchRows(client, "device_info"))
    .filter((row) => isPanelInfo(EntityData.attribute(row, "device_info")))
    .map(toDevice)
    .sort(byName);

export const fetchDevicesWithPairing = async (client: OrvantaClient): Promise<DescribedDevice[]> =>
  (await fetchRows(client, "device_info", "ks_pair"))
    .map((row) =>
      Object.assign(toDevice(row), {
        info: EntityData.attribute(row, "device_info"),
        pairing: EntityData.attribute(row, "ks_pair"),
      }),
    )
    .sort(byName);
