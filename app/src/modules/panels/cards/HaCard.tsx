/*
 * Shows the state of a panel's Home Assistant and a switch for the bridge. Both states are loaded
 * together into one value, which the readers in homeAssistant turn into fixed fields and then into
 * texts. Turning the switch changes only the `bridge` half: first provisionally, then with the
 * state that the panel sends back. No reload is needed after that, because the reply itself is put
 * into the loaded data.
 */
import ConnectedIcon from "~icons/material-symbols/check-circle-rounded";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsSwitchTile } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { Panel } from "../console/usePanel";
import { panelToasts } from "../rpc/panelFailure";
import type { PanelCall } from "../rpc/usePanelCall";
import styles from "./cards.module.css";
import { ConsoleCard, Note, PanelAnswer, useRefresh, WorkButton } from "./ConsoleCard";
import {
  bridgeLines,
  bridgeStateFrom,
  haStateFrom,
  haText,
  haUpdateText,
  type BridgeState,
} from "./homeAssistant";
import { untilReply, useCardLoad } from "./useCardLoad";
import { thing } from "@/utils/services/device/thing";

/**
 * The two calls go out at the same time, and if either fails the whole load fails. The card thus
 * has both halves or neither.
 */
const readBoth = async (call: PanelCall) => {
  const [ha, bridge] = await Promise.all([call("ha.status"), call("bridge.status")]);
  return { ha: haStateFrom(ha), bridge: bridgeStateFrom(bridge) };
};

/**
 * The gateway is checked first, so its warning wins even when `cloud` is true. Only exactly false
 * counts: an undefined gateway leaves the choice to `cloud`.
 */
const bridgeMark = ({ gateway, cloud }: BridgeState) => {
  if (gateway === false) return { icon: WarningIcon, tint: Ks.palette.warning };
  return cloud
    ? { icon: ConnectedIcon, tint: Ks.palette.success }
    : { icon: CloudOffIcon, tint: Ks.palette.warning };
};

/** The panel's Home Assistant, and the bridge that connects its devices to the platform. */
export const HaCard = ({ panel }: { panel: Panel }) => {
  // Without a fourth argument there is no polling, so this load asks for no repeat by itself.
  const { call, load } = useCardLoad(panel, "homeAssistant", readBoth);
  const refresh = useRefresh(load);
  const turn = useAction({
    command: () => ({ to: thing(panel.id, "bridge"), stops: false, name: panel.name }),
    // Copies the other bridge fields and replaces only `enabled`. untilReply makes confirming the
    // same as undoing, so this guess is dropped once the reply is in and can't cover the state
    // that the panel reported.
    atOnce: (enabled) =>
      untilReply(load.showAtOnce(({ ha, bridge }) => ({ ha, bridge: { ...bridge, enabled } }))),
    async run(enabled: boolean) {
      const bridge = bridgeStateFrom(await call("bridge.settings", { enabled }));
      // The reply describes the bridge alone, so `ha` is kept from what is already known. It is
      // confirmed at once because it is the panel's own answer and not a guess.
      load.showAtOnce((known) => ({ ...known, bridge })).confirm();
    },
    ...panelToasts,
  });

  // The danger color is for a Home Assistant that is set up but can't be reached. With mode "none"
  // there is nothing to reach, so the text keeps its normal color and the bridge switch is left
  // out.
  return (
    <ConsoleCard title={S.pcHaTitle} trailing={<WorkButton {...refresh} enabled={panel.online} />}>
      <PanelAnswer panel={panel} load={load} reading={S.pcRefresh} offline={S.pcHaOffline}>
        {({ ha, bridge }) => (
          <>
            <div className={styles.row}>
              <HomeIcon />
              <div>
                <p
                  style={{
                    color: ha.mode === "none" || ha.reachable ? undefined : Ks.ink(Ks.palette.danger),
                  }}
                >
                  <bdi>{haText(ha)}</bdi>
                </p>
                {ha.updateTo && <Note>{haUpdateText(ha)}</Note>}
              </div>
            </div>
            {ha.mode !== "none" && (
              <div className={styles.box}>
                <KsSwitchTile
                  {...bridgeMark(bridge)}
                  contentPadding={12}
                  title={S.pcHaInConnect}
                  subtitle={bridgeLines(bridge).join(" ")}
                  value={bridge.enabled}
                  onChanged={
                    panel.mayControl && panel.online && !turn.isBusy() ? (on) => void turn.run(on) : undefined
                  }
                />
              </div>
            )}
          </>
        )}
      </PanelAnswer>
    </ConsoleCard>
  );
};
