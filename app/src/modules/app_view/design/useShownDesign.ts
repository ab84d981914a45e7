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
  /** Whether the design has one device that people can replace by another. */
  readonly canViewAs: boolean;
  /** Set if it is unknown whether the wanted device may be shown. The design's own device shows then. */
  readonly error: unknown;
}

interface Viewed {
  readonly device: AppDashDevice;
  /** The `deviceId` that it replaces. */
  readonly replaced: string;
}

/**
 * The design to show. `deviceId` may come from an address or a pin, so it counts only if the design offers that
 * device. Undefined while that is being checked.
 */
export const useShownDesign = (design: AppDesign, deviceId: string | undefined): ShownDesign | undefined => {
  const replaceable = useMemo(() => replaceableOf(design), [design]);
  const [last, setLast] = useVisitState<Viewed | undefined>("viewed as", undefined);
  // The chosen device stays even if it is withdrawn while people look at it, or if a new tile adds a second device to
  // the design. Otherwise the design's own device would suddenly be under the finger.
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
