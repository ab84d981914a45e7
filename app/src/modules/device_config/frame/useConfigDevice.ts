import { useMemo } from "react";
import { useParams } from "react-router";
import { useServices } from "@/core/context/services";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { useDeviceRow } from "@/modules/device/deviceQueries";
import { ConfigRpc } from "./ConfigRpc";

// The device that is being set up is the `:id` of the address.

export const useDeviceId = () => useParams()["id"] ?? "";

/** Empty while it isn't known. */
export const useDeviceName = () => {
  const row = useDeviceRow(useDeviceId()).data;
  return row ? DeviceRow.title(row) : "";
};

export const useConfigRpc = () => {
  const services = useServices();
  const id = useDeviceId();
  return useMemo(() => new ConfigRpc(services, id), [services, id]);
};
