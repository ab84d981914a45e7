import { useQueryClient } from "@tanstack/react-query";
import DashboardIcon from "~icons/material-symbols/dashboard-customize-outline-rounded";
import { Ks, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { mayCreateDashboards } from "./dashboardRights";
import { makeDashboardFromDevice } from "./makeDashboardFromDevice";

/** @public For a `KsGroup` about a device. Nothing for those who may make no dashboard. */
export const MakeDashboardRow = ({ deviceId, title }: { deviceId: string; title: string }) => {
  const { backend, client } = useServices();
  const queries = useQueryClient();
  if (!mayCreateDashboards(useViewer())) return null;
  return (
    <KsRow
      icon={DashboardIcon}
      tint={Ks.palette.success}
      title={S.dbMake}
      subtitle={S.dbMakeBody}
      onTap={() => void makeDashboardFromDevice({ backend, client, queries }, deviceId, title)}
    />
  );
};
