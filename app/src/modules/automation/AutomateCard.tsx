/*
 * Offers shortcuts from a device into automations: a new schedule or timer that starts from it,
 * and its replacement in existing automations. What appears depends on the device's capabilities
 * and on the viewer's rights. Each row leads elsewhere, to the editor or to the swap dialog; the
 * card changes nothing itself.
 */
import SwapIcon from "~icons/material-symbols/swap-horiz-rounded";
import { Ks, KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { navigateTo } from "@/utils/appRouter";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { newAutomationPath } from "./editor/preset";
import { kindIcon } from "./kindIcon";
import { showSwapDevice } from "./swap/showSwapDevice";

/**
 * @public On a device's page: offers new automations that start from the device, and its replacement in existing
 * ones.
 */
export const AutomateCard = ({ device }: { device: DeviceLite }) => {
  // The page shows this card only after the capabilities have loaded, or failed to.
  const can = DeviceCapsStore.instance(useServices()).lastOf(device.id);
  // This right gates the schedule and timer rows; the replacement row doesn't depend on it.
  const mayControl = whoMayControl(useViewer());
  // A light qualifies even with an output_num of 0. The comparison is strict, so an undefined
  // number passes as well.
  const switches = mayControl && (can.output_num !== 0 || DeviceCapabilities.isLight(can));
  // One kind sets both the row's icon and what the editor starts with, so the two can't drift
  // apart.
  const preset = (kind: string) => ({
    icon: kindIcon(kind).icon,
    tint: kindIcon(kind).color,
    // The name travels with the id in the path.
    onTap: () => navigateTo(newAutomationPath({ deviceId: device.id, deviceName: device.name, kind })),
  });
  return (
    <KsGroup title={S.ctAutomate}>
      {switches && <KsRow {...preset("schedule")} title={S.ctSchedule} subtitle={S.ctScheduleBody} />}
      {switches && <KsRow {...preset("timer")} title={S.ctTimer} subtitle={S.ctTimerBody} />}
      <KsRow
        icon={SwapIcon}
        tint={Ks.palette.violet}
        title={S.swReplace}
        subtitle={S.swReplaceBody}
        onTap={() => void showSwapDevice({ from: device })}
      />
    </KsGroup>
  );
};
