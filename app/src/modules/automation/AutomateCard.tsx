import SwapIcon from "~icons/material-symbols/swap-horiz-rounded";
import { Ks, KsGroup, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { newAutomationPath } from "./editor/preset";
import { kindIcon } from "./kindIcon";
import { showSwapDevice } from "./swap/showSwapDevice";

interface Props {
  device: DeviceLite;
  /** Without outputs there is nothing for a schedule or a timer to switch. */
  hasOutputs: boolean;
}

/** @public On a device's page: automations that start from the device, and its replacement in those there are. */
export const AutomateCard = ({ device, hasOutputs }: Props) => {
  const preset = (kind: string) => ({
    icon: kindIcon(kind).icon,
    tint: kindIcon(kind).color,
    onTap: () => navigateTo(newAutomationPath({ deviceId: device.id, deviceName: device.name, kind })),
  });
  return (
    <KsGroup title={S.ctAutomate}>
      {hasOutputs && <KsRow {...preset("schedule")} title={S.ctSchedule} subtitle={S.ctScheduleBody} />}
      {hasOutputs && <KsRow {...preset("timer")} title={S.ctTimer} subtitle={S.ctTimerBody} />}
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
