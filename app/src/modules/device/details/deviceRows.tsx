/*
 * Rows that lead from a device to its history, its alarms and its own web page. The first two only
 * navigate. The third runs an action against the backend, shows a spinner meanwhile and depends on
 * a feature of the plan. The alarms row tells an unknown count, given as undefined, from a number,
 * and turns red only for a number above 0.
 */
import HistoryIcon from "~icons/material-symbols/history-rounded";
import WebIcon from "~icons/material-symbols/language";
import AlarmIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { Ks, KsRow, KsSpinner } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { openDevicePage } from "../openDevicePage";

/** @public */
export const HistoryRow = ({ id }: { id: string }) => (
  <KsRow
    icon={HistoryIcon}
    tint={Ks.palette.violet}
    title={S.ctHistory}
    subtitle={S.ctHistoryBody}
    onTap={() => navigateTo(pathTo("/devices/device/:id/history", { id }))}
  />
);

/** @public */
export const AlarmsRow = ({ id, name, active }: { id: string; name: string; active: number | undefined }) => (
  <KsRow
    icon={AlarmIcon}
    tint={active ? Ks.palette.danger : Ks.palette.warning}
    title={S.ctAlarmsOf}
    subtitle={active === undefined ? S.ctAlarmsEverything : S.ctActiveNow(active)}
    onTap={() => navigateTo(pathTo("/alarms/device/:id", { id, name }))}
  />
);

/** @public Renders nothing if the plan doesn't include it. */
export const WebPageRow = ({ id }: { id: string }) => {
  const can = useCanFeature();
  // Set up before the feature is checked, since hooks have to run in the same order whether or not
  // the row is shown.
  const open = useAction({ run: (_, { backend }) => openDevicePage(backend, id), failed: S.rmNotOpened });
  return (
    can("device.remote") && (
      <KsRow
        icon={WebIcon}
        tint={Ks.palette.teal}
        title={S.rmOpen}
        subtitle={S.rmOpenBody}
        trailing={open.isBusy() && <KsSpinner size={20} />}
        onTap={() => void open.run()}
      />
    )
  );
};
