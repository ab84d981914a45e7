/*
 * Offers to make a dashboard from a device, with a spinner in the row while that runs. The work is
 * done by `makeDashboardFromDevice`, and `whyNotChanged` words a failure.
 */
import { useQueryClient } from "@tanstack/react-query";
import DashboardIcon from "~icons/material-symbols/dashboard-customize-outline-rounded";
import { Ks, KsRow, KsSpinner } from "@/config/themes";
import { toast, useAction } from "@/core/data/useAction";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { useIsOpen } from "@/utils/useIsOpen";
import { whyNotChanged } from "./DashboardApi";
import { mayCreateDashboards } from "./dashboardRights";
import { makeDashboardFromDevice } from "./makeDashboardFromDevice";

/** @public A row for a `KsGroup` about a device. Renders nothing for users who may not create dashboards. */
export const MakeDashboardRow = (device: { deviceId: string; title: string }) => {
  const queries = useQueryClient();
  // Handed on to the maker, which can ask during its run whether this row is still open.
  const isOpen = useIsOpen();
  const making = useAction({
    run: (_, services) => makeDashboardFromDevice(services, queries, device, isOpen),
    failed: (error) => whyNotChanged(error, S.dbMakeFailed),
    tell: toast,
  });
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at each render.
  if (!mayCreateDashboards(useViewer())) return null;
  return (
    <KsRow
      icon={DashboardIcon}
      tint={Ks.palette.success}
      title={S.dbMake}
      subtitle={S.dbMakeBody}
      trailing={making.isBusy() && <KsSpinner size={20} />}
      onTap={() => void making.run()}
    />
  );
};
