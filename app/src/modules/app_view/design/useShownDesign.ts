import { useMemo } from "react";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useVisitState } from "@/core/navigation/useVisitState";
import { appAssignedOnly, type AppDashDevice } from "../devices/AppDashDevice";
import { AppDashDevices } from "../devices/AppDashDevices";
import type { AppDesign } from "./AppDesign";
import { replaceableOf, withDevices, type NamedDevice } from "./variables";
import { withOwnIds } from "./withOwnIds";

export interface ShownDesign {
  /** With devices in place of its variables, and no id twice. */
  readonly design: AppDesign;
  /** The device that it is viewed as, which people must be told: all controls act on that one. */
  readonly viewedAs: NamedDevice | undefined;
  /** Whether there is one device that another could stand in for. */
  readonly canViewAs: boolean;
  /** Why it can't be told whether the wanted device may be shown. The design's own shows then. */
  readonly error: unknown;
}

interface Viewed {
  readonly device: AppDashDevice;
  /** In place of what it stands. */
  readonly replaced: string;
}

/**
 * A design as its tiles get it. `deviceId` may come from an address or a pin, so it counts only when the design
 * offers that device. Undefined while that is being found out.
 */
export const useShownDesign = (design: AppDesign, deviceId: string | undefined): ShownDesign | undefined => {
  const replaceable = useMemo(() => replaceableOf(design), [design]);
  const [last, setLast] = useVisitState<Viewed | undefined>("viewed as", undefined);
  // Taken away while people look at it, it stays, and so it does where a new tile makes the design one of several
  // devices: the design's own must not come under the finger in its place.
  const replaced = replaceable ?? (deviceId === undefined ? undefined : last?.replaced);
  const canViewAs = replaced !== undefined;
  const isWanted = canViewAs && deviceId !== undefined;
  const { data, error } = useLoad({
    ...AppDashDevices.of(useServices(), design.devicesFrom),
    enabled: isWanted,
  });
  const found = data && appAssignedOnly(data, design.assigned).find(({ id }) => id === deviceId);
  if (found && canViewAs && (found !== last?.device || replaced !== last.replaced))
    setLast({ device: found, replaced });
  const device = found ?? (last?.device.id === deviceId ? last?.device : undefined);
  const [id, name] = isWanted && device ? [device.id, device.name] : [];
  const shown = useMemo(() => {
    const viewedAs = id === undefined ? undefined : { id, name };
    return { design: withDevices(withOwnIds(design), viewedAs, replaced), viewedAs };
  }, [design, id, name, replaced]);
  if (!isWanted || data) return { ...shown, canViewAs, error: undefined };
  return error === undefined ? undefined : { ...shown, canViewAs, error };
};
