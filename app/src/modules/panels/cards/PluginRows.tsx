/*
 * Draws the rows of the plugin card, one kind for plugins on the panel and one for those on offer.
 * Neither row keeps state: the plugin, the shared action and the idle flag come in as props. A
 * button builds an order from the plugin and a panel method, and the action is asked by the
 * order's key whether exactly this button is busy. controlOf works this out for the small buttons,
 * and buttonOf reshapes the result for the large ones.
 */
import DownloadIcon from "~icons/material-symbols/download-rounded";
import PluginIcon from "~icons/material-symbols/extension-outline-rounded";
import StartIcon from "~icons/material-symbols/play-arrow-rounded";
import RestartIcon from "~icons/material-symbols/restart-alt-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, type Icon } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { NowPill } from "@/widgets/NowPill";
import type { PanelMethod } from "../rpc/methods";
import styles from "./cards.module.css";
import { Note, WorkButton } from "./ConsoleCard";
import { hasJob, isInstalled, stateOf, summaryOf, type Plugin } from "./plugins";

/**
 * The order carries its method, so a single action can serve all the buttons of all rows.
 */
export interface PluginOrder extends Pick<Plugin, "id" | "name"> {
  readonly method: PanelMethod;
}

/**
 * The method is part of the key, as in "clock:plugins.stop". With the id alone, all buttons of a
 * plugin would show as busy together.
 */
export const orderKey = ({ id, method }: PluginOrder) => `${id}:${method}`;

interface Props {
  plugin: Plugin;
  action: Action<PluginOrder>;
  /** Whether a command can be sent now. */
  isIdle: boolean;
}

/**
 * Busy concerns this one order, while enabled also depends on the plugin: a job reported by the
 * panel blocks its buttons even if no order from this card is under way.
 */
const controlOf = ({ plugin, action, isIdle }: Props, method: PanelMethod) => {
  const order = { id: plugin.id, name: plugin.name, method };
  return {
    busy: action.isBusy(orderKey(order)),
    enabled: isIdle && !hasJob(plugin),
    onTap: () => void action.run(order),
  };
};

/**
 * KsButton takes `disabled` and `onClick` where WorkButton takes `enabled` and `onTap`. While its
 * own order runs, a button is not idle and so not enabled, but it is passed as busy and not as
 * disabled.
 */
const buttonOf = (props: Props, method: PanelMethod) => {
  const { busy, enabled, onTap } = controlOf(props, method);
  return { busy, disabled: !enabled && !busy, onClick: onTap };
};

/**
 * Renders nothing if there is no summary or an empty one, so that no blank paragraph takes up
 * room.
 */
const Summary = ({ plugin }: { plugin: Plugin }) => {
  const summary = summaryOf(plugin);
  return summary && <p className={styles.summary}>{summary}</p>;
};

export const InstalledPlugin = (props: Props) => {
  const { plugin } = props;
  const small = (method: PanelMethod, icon: Icon, label: string) => (
    // The key makes the start and the stop button separate elements, so that a double tap can't press both.
    <WorkButton key={method} icon={icon} label={label} {...controlOf(props, method)} />
  );
  // A plugin whose first installation is still running is shown here too. It has no installed
  // version yet, so it gets its state and progress but no restart, start or stop button. An
  // installed plugin with an empty version keeps the buttons and only loses the version text.
  return (
    <li className={styles.row}>
      <PluginIcon />
      <div>
        <p className={styles.name}>
          <bdi>{plugin.name}</bdi>
          {plugin.installedVersion && <small>{plugin.installedVersion}</small>}
          <NowPill {...stateOf(plugin)} />
        </p>
        <Summary plugin={plugin} />
        {plugin.errorCode && <Note color={Ks.palette.danger}>{plugin.errorCode}</Note>}
        {plugin.update && plugin.latest && (
          <KsButton look="tinted" icon={DownloadIcon} {...buttonOf(props, "plugins.update")}>
            {S.pcPluginsUpdateTo(plugin.latest)}
          </KsButton>
        )}
      </div>
      {isInstalled(plugin) && (
        <span className={styles.controls}>
          {small("plugins.restart", RestartIcon, S.pcPluginsRestart)}
          {plugin.enabled
            ? small("plugins.stop", StopIcon, S.pcPluginsStop)
            : small("plugins.start", StartIcon, S.pcPluginsStart)}
        </span>
      )}
    </li>
  );
};

/**
 * Shows `latest`, the version that is on offer, as nothing is installed yet.
 */
export const AvailablePlugin = (props: Props) => (
  <li className={`${styles.row} ${styles.box} ${styles.offer}`}>
    <div>
      <p className={styles.name}>
        <bdi>{props.plugin.name}</bdi>
        {props.plugin.latest && <small>{props.plugin.latest}</small>}
      </p>
      <Summary plugin={props.plugin} />
    </div>
    <KsButton look="outlined" {...buttonOf(props, "plugins.install")}>
      {S.pcPluginsInstall}
    </KsButton>
  </li>
);
