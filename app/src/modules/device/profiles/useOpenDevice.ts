/*
 * Opens a tapped device on its profile's default dashboard, or on its own page if none is found in
 * time. The lookup goes from device to profile to dashboard, and its result is used only if no
 * later tap has replaced it.
 */
import { DeviceId, inTime, type OrvantaClient } from "@kestrin/client";
import { useEffect, useRef, useState } from "react";
import { useServices } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import { createDashboardEntityState } from "@/utils/dashboardState";
import { pathTo } from "@/utils/paths";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

/** How long a tap waits for the device's dashboard. After that it opens the device's own page. */
const limit = 3000;

/**
 * Undefined if the device, its profile or a default dashboard is missing.
 */
const dashboardOf = async (client: OrvantaClient, id: string) => {
  const device = await client.getDeviceService().getDeviceInfo(id);
  const profileId = device?.deviceProfileId?.id;
  const profile = profileId
    ? await client.getDeviceProfileService().getDeviceProfileInfo(profileId)
    : undefined;
  return profile?.defaultDashboardId?.id;
};

export const useOpenDevice = () => {
  const { client } = useServices();
  // Only the last tap counts, and none once people have left the list.
  const lastTap = useRef<symbol>(undefined);
  const [openingId, setOpeningId] = useState<string>();
  // Leaving the list clears the last tap, so a lookup that ends later no longer navigates.
  useEffect(() => () => (lastTap.current = undefined), []);

  const open = async ({ id, name, code = name }: DeviceLite) => {
    // A new symbol differs from all others, so even two taps on the same device are told apart.
    const tap = (lastTap.current = Symbol("tap"));
    setOpeningId(id);
    // A failed lookup is treated like a missing dashboard, so the tap still leads somewhere.
    const dashboard = await inTime(dashboardOf(client, id), limit).catch(() => undefined);
    if (lastTap.current !== tap) return;
    const state = createDashboardEntityState(DeviceId(id), { entityName: code, entityLabel: name });
    navigateTo(
      dashboard ? pathTo("/dashboard/:id", { id: dashboard, state }) : pathTo("/devices/device/:id", { id }),
    );
  };
  return { open: (device: DeviceLite) => void open(device), openingId };
};
