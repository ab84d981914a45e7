import HistoryIcon from "~icons/material-symbols/history-rounded";
import WebIcon from "~icons/material-symbols/language";
import AlarmIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import GearIcon from "~icons/material-symbols/settings-outline-rounded";
import { Ks, KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useCanFeature, useViewer, whoMayConfigure } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { MakeDashboardRow } from "@/modules/dashboard/MakeDashboardRow";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { DeviceRow } from "../DeviceApi";
import { openDevicePage } from "../openDevicePage";

/** The other pages about a device. */
export const DeviceLinks = ({ row }: { row: DeviceRow }) => {
  const { id, online, alarms } = row;
  const { backend } = useServices();
  const viewer = useViewer();
  const can = useCanFeature();
  const openWebPage = useAction({ run: () => openDevicePage(backend, id), failed: S.rmNotOpened });
  return (
    <KsGroup>
      <KsRow
        icon={HistoryIcon}
        tint={Ks.palette.violet}
        title={S.ctHistory}
        subtitle={S.ctHistoryBody}
        onTap={() => navigateTo(pathTo("/devices/device/:id/history", { id }))}
      />
      <KsRow
        icon={AlarmIcon}
        tint={alarms.active > 0 ? Ks.palette.danger : Ks.palette.warning}
        title={S.ctAlarmsOf}
        subtitle={alarms.active > 0 ? S.ctActiveNow(alarms.active) : S.ctAlarmsEverything}
        onTap={() => navigateTo(pathTo("/alarms/device/:id", { id, name: DeviceRow.title(row) }))}
      />
      <MakeDashboardRow deviceId={id} title={DeviceRow.title(row)} />
      {whoMayConfigure(viewer) && (
        <KsRow
          icon={GearIcon}
          title={S.ddpConfig}
          subtitle={S.ddpConfigSub}
          onTap={() => navigateTo(pathTo("/devices/device/:id/config", { id }))}
        />
      )}
      {online && can("device.remote") && (
        <KsRow
          icon={WebIcon}
          tint={Ks.palette.teal}
          title={S.rmOpen}
          subtitle={S.rmOpenBody}
          onTap={() => void openWebPage.run()}
        />
      )}
    </KsGroup>
  );
};
