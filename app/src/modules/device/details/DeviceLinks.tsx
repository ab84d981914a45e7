/*
 * Lists the ways on from a device's page: controls, history, alarms, a dashboard, configuration
 * and its web page. The row of the device supplies the id and title that the links carry, and
 * decides with the viewer's rights which of them appear.
 */
import GearIcon from "~icons/material-symbols/settings-outline-rounded";
import ControlsIcon from "~icons/material-symbols/tune-rounded";
import { KsGroup, KsRow } from "@/config/themes";
import { useViewer, whoMayConfigure } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { MakeDashboardRow } from "@/modules/dashboard/MakeDashboardRow";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { DeviceRow } from "../DeviceApi";
import { AlarmsRow, HistoryRow, WebPageRow } from "./deviceRows";

export const DeviceLinks = ({ row }: { row: DeviceRow }) => {
  const { id, online, alarms } = row;
  const name = DeviceRow.title(row);
  const viewer = useViewer();
  // An active count of 0 is passed on as undefined, so the alarms row shows its general subtitle
  // and not a count of zero. The web page is offered only while the device is online.
  return (
    <KsGroup>
      <KsRow
        icon={ControlsIcon}
        title={S.ddpOpenControls}
        subtitle={S.ddpControlsSub}
        onTap={() => navigateTo(pathTo("/devices/device/:id/control", { id, name }))}
      />
      <HistoryRow id={id} />
      <AlarmsRow id={id} name={name} active={alarms.active || undefined} />
      <MakeDashboardRow deviceId={id} title={name} />
      {whoMayConfigure(viewer) && (
        <KsRow
          icon={GearIcon}
          title={S.ddpConfig}
          subtitle={S.ddpConfigSub}
          onTap={() => navigateTo(pathTo("/devices/device/:id/config", { id }))}
        />
      )}
      {online && <WebPageRow id={id} />}
    </KsGroup>
  );
};
