/*
 * Lists the settings and tools of one device, most of them rows that open a sheet or another page.
 * The card reads the shared page object and hands it on to three rows with logic of their own:
 * waiting settings, automatic updates and restart. Those two that send commands go through
 * useCommanded or useAction, which take the target, the call and the words for a failure.
 */
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import NameIcon from "~icons/material-symbols/edit-note-outline-rounded";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import HeartIcon from "~icons/material-symbols/monitor-heart-outline-rounded";
import RebootIcon from "~icons/material-symbols/restart-alt-rounded";
import WaitingIcon from "~icons/material-symbols/schedule-send-outline-rounded";
import TagIcon from "~icons/material-symbols/sell-outline";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import DetailsIcon from "~icons/material-symbols/tune-rounded";
import {
  Ks,
  ksConfirmLoss,
  ksCopy,
  KsGroup,
  KsRow,
  KsSpinner,
  KsSwitchTile,
  openLayer,
  useLayer,
} from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useCommanded } from "@/core/data/useCommanded";
import { useLoad } from "@/core/data/useLoad";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { MakeDashboardRow } from "@/modules/dashboard/MakeDashboardRow";
import { deviceKey } from "@/modules/device/deviceQueries";
import { AlarmsRow, HistoryRow, WebPageRow } from "@/modules/device/details/deviceRows";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";
import { failureOf } from "@/utils/services/failure/failureOf";
import { useIsOld } from "@/core/data/pageAge";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import { BoardApi } from "../board/BoardApi";
import type { ControlPage } from "../useControlPage";
import { ChannelNamesSheet } from "./ChannelNamesSheet";
import { DiagnosticsSheet } from "./DiagnosticsSheet";
import { InfoSheet } from "./InfoSheet";
import { WaitingSettingsSheet } from "./WaitingSettingsSheet";
import { TagsSheet } from "./TagsSheet";

const { teal, violet, warning, success } = Ks.palette;

/**
 * Rows that can't be used are left out, not disabled. Tags need the loaded row and the feature,
 * names need the right to rename and at least one input or output, and the restart needs
 * mayControl. Automatic updates differ: without mayControl the switch still shows its value but
 * can't be changed.
 */
export const SettingsCard = ({ page }: { page: ControlPage }) => {
  const { device, link, mayControl } = page;
  const { id, name } = device;
  // Both are undefined until loaded, so whatever needs them checks first.
  const [row, counts] = [page.row.data, page.counts.data];
  const can = useCanFeature();
  const isOld = useIsOld();
  // False when the data is old. The info row then drops it from its subtitle, while the sheet,
  // which always has a status line, says that it is unknown.
  const presence = !isOld && (device.active ? S.dvOnline : S.dvOffline);
  const showInfo = useLayer((layer) => (
    <InfoSheet {...{ layer, device, counts }} presence={presence || S.cpUnknown} />
  ));
  const mayRename = useLogin(({ user }) => KestrinPermissions.device(user, "rename"));
  return (
    <KsGroup title={S.ctSettings}>
      <KsRow
        icon={DetailsIcon}
        title={S.ctDetails}
        subtitle={S.ctDetailsBody}
        onTap={() => navigateTo(pathTo("/devices/device/:id", { id }))}
      />
      <HistoryRow id={id} />
      <AlarmsRow id={id} name={name} active={row?.alarms.active} />
      <WaitingSettingsRow page={page} />
      {device.active && <WebPageRow id={id} />}
      <MakeDashboardRow deviceId={id} title={name} />
      {row && can("device.tags") && (
        <KsRow
          icon={TagIcon}
          tint={violet}
          title={S.ctTags}
          subtitle={row.tags.join(", ") || S.ctTagsEmpty}
          onTap={() => void openLayer((layer) => <TagsSheet layer={layer} row={row} />)}
        />
      )}
      {mayRename && counts && counts.output + counts.input > 0 && (
        <KsRow
          icon={NameIcon}
          tint={teal}
          title={S.chNameThem}
          subtitle={S.chNameThemBody}
          onTap={() =>
            void openLayer((layer) => <ChannelNamesSheet {...{ layer, device, counts, names: page.names }} />)
          }
        />
      )}
      <KsRow
        icon={InfoIcon}
        title={S.ctDeviceInfo}
        subtitle={[device.type ?? S.ctDevice, presence].filter(Boolean).join(" · ")}
        onTap={() => void showInfo()}
      />
      <KsRow
        icon={HeartIcon}
        tint={teal}
        title={S.ctDiagnostics}
        subtitle={S.ctDiagnosticsBody}
        onTap={() => void openLayer((layer) => <DiagnosticsSheet layer={layer} link={link} />)}
      />
      <AutoOtaRow page={page} />
      <KsRow
        icon={CopyIcon}
        tint="var(--ks-text-lo)"
        title={S.dvCopyId}
        subtitle={id}
        opens={false}
        onTap={() => void ksCopy(id, S.dvIdCopied)}
      />
      {mayControl && <RebootRow page={page} />}
    </KsGroup>
  );
};

/**
 * Has three outcomes: a row with the number of waiting settings, a row that offers to load them
 * again, or nothing.
 */
const WaitingSettingsRow = ({ page: { device, waiting, row } }: { page: ControlPage }) => {
  const look = { icon: WaitingIcon, tint: warning };
  const open = () => void openLayer((layer) => <WaitingSettingsSheet layer={layer} deviceId={device.id} />);
  // Looks at the data before the error, so settings that are known stay within reach even if there
  // is an error as well. An empty list and a missing one both go on to the next check.
  if (waiting.data?.length)
    return (
      <KsRow {...look} title={S.kpWaiting(waiting.data.length)} subtitle={S.kpWaitingBody} onTap={open} />
    );
  // If the device's row has failed too, the page already shows that.
  if (waiting.error === undefined || row.error !== undefined) return null;
  // Here a tap loads the list again and opens no sheet, hence opens={false}.
  return (
    <KsRow
      {...look}
      title={S.ctKeptNotLoaded}
      subtitle={S.tryAgain}
      opens={false}
      onTap={() => void waiting.reload()}
    />
  );
};

/**
 * Shows whether the controller updates itself, and changes it. The value is loaded by RPC, passes
 * through useCommanded, which supplies what the switch shows, and is loaded again under the same
 * key after a change.
 */
const AutoOtaRow = ({ page: { device, link, counts, mayControl } }: { page: ControlPage }) => {
  // Shared by the load and by reloads below. If the two differed, a change wouldn't refresh the
  // value shown here.
  const key = deviceKey(device.id, "automatic updates");
  // The default turns "not loaded" into null, so the one check for null further down covers it.
  const { data = null } = useLoad({
    key,
    // Waits for the board's counts, as enabled says: until they are there, the controller isn't
    // asked.
    load: () => BoardApi.autoOta(link),
    enabled: counts.data !== undefined,
  });
  const { value, set } = useCommanded(data, {
    command: () => ({ to: thing(device.id, "updates"), stops: false, name: device.name }),
    // The setting travels as a number: true is sent as 1 and false as 0.
    run: (on) => link.rpc("setAutoOta", { value: Number(on) }),
    failed: (error) => whyNotSwitched(error, device.name),
    reloads: [key],
  });
  // Compares with null because false is a real answer: it must show a switch that is off, not hide
  // the row.
  if (value === null || counts.data === undefined) return null;
  return (
    <KsSwitchTile
      icon={UpdateIcon}
      tint={success}
      title={S.ctAutoOta}
      subtitle={S.ctAutoOtaBody}
      value={value}
      onChanged={mayControl ? set : undefined}
    />
  );
};

/**
 * Restarts the controller after a confirmation that names the device. The spinner and the tap both
 * belong to the one action, so the row shows when it is busy.
 */
const RebootRow = ({ page: { device, link } }: { page: ControlPage }) => {
  const { id, name } = device;
  const reboot = useAction({
    command: () => ({ to: thing(id, "reboot"), stops: false, name }),
    confirm: () => ksConfirmLoss(S.ctRebootTitle, S.ctRebootConfirm(name), S.ctRebootBtn),
    // A 504 is swallowed, so the action ends as done; any other failure is thrown again and gets
    // its words from failed. The closing message therefore speaks of a restart that was sent, not
    // of one that was seen to finish.
    run: () =>
      link.rpc("reboot").catch((error: unknown) => {
        // Some devices restart before they answer.
        if (failureOf(error).status !== 504) throw error;
      }),
    done: S.ctRebootSent(name),
    failed: (error) => whyNotSwitched(error, name),
  });
  return (
    <KsRow
      danger
      icon={RebootIcon}
      title={S.ctReboot}
      subtitle={S.ctRebootBody}
      opens={false}
      trailing={reboot.isBusy() && <KsSpinner size={20} />}
      onTap={() => void reboot.run()}
    />
  );
};
