/*
 * Shows one action as a row with a remove button. What the row says comes from `actionLook`, which
 * needs a name and the device's capabilities, and two hooks here fetch these for the action at
 * hand.
 */
import { useMemo } from "react";
import RemoveIcon from "~icons/material-symbols/close-rounded";
import { KsIconButton, KsRow } from "@/config/themes";
import { useDevice } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { useCapabilities } from "@/modules/device/deviceQueries";
import { useSceneList } from "@/modules/scenes/useSceneList";
import type { ShownAction } from "../action";
import { actionLook } from "./actionLook";

export const ActionTile = ({ action, onRemove }: { action: ShownAction; onRemove: () => void }) => (
  <KsRow
    {...actionLook(action, useNameIn(action), useCapabilitiesFor(action))}
    trailing={<KsIconButton icon={RemoveIcon} size={20} label={S.wtRemove} onClick={onRemove} />}
  />
);

/**
 * Hooks can't be called conditionally, so both lookups run for every action; the one that doesn't
 * apply gets no device id or is disabled.
 */
const useNameIn = (action: ShownAction) => {
  const device = useDevice("deviceId" in action ? action.deviceId : undefined).data;
  const scenes = useSceneList({ enabled: action.kind === "scene" }).data;
  return useMemo(() => {
    if (action.kind === "scene") return scenes?.find(({ id }) => id === action.sceneId)?.name ?? S.aeScene;
    if (!("deviceId" in action)) return "";
    return device?.name ?? action.deviceName ?? S.aeDevice;
  }, [action, device, scenes]);
};

/** A stored output has the device's own number: only the device can say which channel that is. */
const useCapabilitiesFor = (action: ShownAction) => {
  // A new output already counts from 1 and needs no answer from its device.
  const deviceId = action.kind === "output" && action.wire !== undefined ? action.deviceId : "";
  const { data } = useCapabilities(deviceId, { enabled: deviceId !== "" });
  // Null, an answer without capabilities, means the standard ones. Undefined is passed on, so a
  // number not yet known isn't shown by a guess.
  return data === null ? DeviceCapabilities.standard : data;
};
