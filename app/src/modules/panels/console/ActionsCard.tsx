/*
 * Shows a row of buttons for commands to a panel's screen, and the screenshot once there is one.
 * The card itself only draws: useScreenActions starts the commands, knows which is busy and holds
 * the picture. The method ties the parts together, as it is the key of a button, the command to
 * start and the name under which its busy state is asked. While any command is busy, the other
 * buttons are disabled.
 */
import SleepIcon from "~icons/material-symbols/bedtime-outline-rounded";
import WakeIcon from "~icons/material-symbols/light-mode-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline";
import AlertIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import CameraIcon from "~icons/material-symbols/photo-camera-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import ReloadIcon from "~icons/material-symbols/refresh-rounded";
import RestartIcon from "~icons/material-symbols/restart-alt-rounded";
import SwapIcon from "~icons/material-symbols/swap-horiz-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import { KsButton, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { reveal } from "@/widgets/page/reveal";
import { showPicture } from "@/widgets/zoom/showPicture";
import { ConsoleCard } from "../cards/ConsoleCard";
import type { PanelMethod } from "../rpc/methods";
import styles from "./console.module.css";
import type { PanelStatus } from "./PanelStatus";
import type { Panel } from "./usePanel";
import { useScreenActions } from "./useScreenActions";

/**
 * A function and not a constant, so the labels are read from S at each render and not once when
 * the module loads. The fourth entry is passed on to `start`; screenshot, alert, sleep and wake
 * have none. A method may appear only once, as it is also the React key.
 */
const buttons = (): [method: PanelMethod, icon: Icon, label: string, done?: string][] => [
  ["screenshot", CameraIcon, S.pcScreenshot],
  ["alert", AlertIcon, S.pcAlert],
  ["switchSource", SwapIcon, S.pcShow, S.pcSwitched],
  ["reload", ReloadIcon, S.pcReload, S.pcReloaded],
  ["lock", LockIcon, S.pcLock, S.pcLocked],
  ["sleep", SleepIcon, S.pcSleep],
  ["wake", WakeIcon, S.pcWake],
  ["restartApp", RestartIcon, S.pcRestartApp, S.pcRestarting],
  ["checkUpdate", UpdateIcon, S.pcCheckUpdate, S.pcChecking],
  ["reboot", PowerIcon, S.pcReboot, S.pcRebooting],
];

export const ActionsCard = ({ panel, status }: { panel: Panel; status: PanelStatus }) => {
  const { shot, start, isBusy } = useScreenActions(panel, status);
  // Without a method, isBusy asks about all commands, so this is true only if none is under way on
  // an online panel that the user may control.
  const isIdle = panel.mayControl && panel.online && !isBusy();
  // The button whose own command is running is shown as busy but not as disabled, while the others
  // are disabled. Only the reboot is marked as dangerous. The picture is a button as well and
  // opens larger when pressed.
  return (
    <ConsoleCard title={S.pcActions} subtitle={!panel.online && S.pcOfflineActions}>
      <div className={styles.buttons}>
        {buttons().map(([method, icon, label, done]) => (
          <KsButton
            key={method}
            look="outlined"
            icon={icon}
            danger={method === "reboot"}
            busy={isBusy(method)}
            disabled={!isIdle && !isBusy(method)}
            onClick={() => void start(method, done)}
          >
            {label}
          </KsButton>
        ))}
      </div>
      {shot && (
        <button
          type="button"
          className={styles.shot}
          // Once it has its height: before, there may be no room to scroll to.
          onTransitionEnd={({ currentTarget }) => reveal(currentTarget)}
          onClick={() => void showPicture({ src: shot, title: S.pcScreenshot, most: 5 })}
        >
          <img src={shot} alt={S.pcScreenshotAlt} />
        </button>
      )}
    </ConsoleCard>
  );
};
