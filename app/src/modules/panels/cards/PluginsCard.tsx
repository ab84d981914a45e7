/*
 * Lists the plugins on a panel and those it offers, and sends the orders that the rows create.
 * There are two ways for the list to change: the normal load, and a catalog check whose reply is
 * written into the same cache entry. Plugin orders return no list here, so the load's key is given
 * to their action and the next load brings the result. The check and the orders block each other
 * through `isIdle`.
 */
import { useQueryClient } from "@tanstack/react-query";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsStack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import { dateText } from "@/utils/format";
import { thing } from "@/utils/services/device/thing";
import type { Panel } from "../console/usePanel";
import { panelToasts } from "../rpc/panelFailure";
import styles from "./cards.module.css";
import { ConsoleCard, PanelAnswer, WorkButton } from "./ConsoleCard";
import { AvailablePlugin, InstalledPlugin, orderKey, type PluginOrder } from "./PluginRows";
import { hasJob, pluginsFrom } from "./plugins";
import { useCardLoad } from "./useCardLoad";

export const PluginsCard = ({ panel }: { panel: Panel }) => {
  const queries = useQueryClient();
  // Loads again after 4 seconds while a job is running. Looking at `installed` is enough, because
  // pluginsFrom puts each plugin with a job there, even during its first installation.
  const { call, key, load } = useCardLoad(
    panel,
    "plugins",
    async (ask) => pluginsFrom(await ask("plugins.list")),
    ({ installed }) => (installed.some(hasJob) ? 4000 : undefined),
  );
  // An action, because the panel may take longer to refresh its catalog than a load may last.
  const check = useAction({
    // The reply is read just like that of plugins.list, so it can replace the loaded list without
    // a further load. `key` has to be the one of the load, or the card wouldn't see the new list.
    async run() {
      const list = pluginsFrom(await call("plugins.refresh"));
      // Not after a sign-out, which has cleared all loaded data.
      if (queries.getQueryState(key)) queries.setQueryData(key, list);
    },
    ...panelToasts,
  });
  const action = useAction<PluginOrder>({
    run({ id, method }) {
      tick();
      return call(method, { id });
    },
    idOf: orderKey,
    // Names the plugin without the method, whereas orderKey tells the methods apart.
    command: ({ id, name }) => ({ to: thing(panel.id, "plugin", id), stops: false, name }),
    oneAtATime: true,
    ...panelToasts,
    busyUntilReloaded: key,
  });
  // The two actions know nothing of each other, so both are asked. As the check button uses this
  // too, no check can be started from it while a plugin order is busy.
  const isIdle = panel.mayControl && panel.online && !action.isBusy() && !check.isBusy();
  // Undefined before the first load, and also if the panel gave no time for its catalog. The
  // subtitle is left out in both cases.
  const checkedAt = load.data?.checkedAt;

  return (
    <ConsoleCard
      title={S.pcPluginsTitle}
      subtitle={checkedAt !== undefined && S.pcPluginsChecked(dateText(checkedAt, "day", "time24"))}
      trailing={
        <WorkButton
          icon={RefreshIcon}
          label={S.pcPluginsCheck}
          busy={check.isBusy()}
          enabled={isIdle}
          onTap={check.run}
        />
      }
    >
      <PanelAnswer panel={panel} load={load} reading={S.pcPluginsReading} offline={S.pcPluginsOffline}>
        {({ installed, available }) => (
          <>
            <ul className={styles.rows}>
              {installed.map((plugin) => (
                <InstalledPlugin key={plugin.id} {...{ plugin, action, isIdle }} />
              ))}
            </ul>
            {available.length > 0 && <h3 className={styles.heading}>{S.pcPluginsAvailable}</h3>}
            <KsStack as="ul" gap={10}>
              {available.map((plugin) => (
                <AvailablePlugin key={plugin.id} {...{ plugin, action, isIdle }} />
              ))}
            </KsStack>
          </>
        )}
      </PanelAnswer>
    </ConsoleCard>
  );
};
