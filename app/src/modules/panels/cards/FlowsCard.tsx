/*
 * Lists the flows of one panel and lets the user run each or switch its automatic start.
 * useCardLoad fetches the list and flowsFrom reads it; each row then sends its orders through one
 * shared action. An order without `on` goes out as flows.run, one with `on` as flows.enable. A
 * switch is shown in the loaded list straight away, while a run changes the list only through a
 * later load. The action is handed the same key as the load, which ties its busy state to the
 * reload.
 */
import TreeIcon from "~icons/material-symbols/account-tree-outline-rounded";
import SceneIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import { Ks, KsStatusPill, KsSwitch } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { NowPill } from "@/widgets/NowPill";
import { tick } from "@/platform/haptics";
import type { Panel } from "../console/usePanel";
import { panelToasts } from "../rpc/panelFailure";
import styles from "./cards.module.css";
import { ConsoleCard, Note, PanelAnswer, useRefresh, WorkButton } from "./ConsoleCard";
import { endedBadly, flowsFrom, lastRunText, withSwitched, type FlowItem } from "./flows";
import { useCardLoad } from "./useCardLoad";
import { thing } from "@/utils/services/device/thing";

/** With `on` it turns the flow's automatic start on or off; without, it runs the flow now. */
interface Order extends Pick<FlowItem, "id" | "name"> {
  readonly on?: boolean;
}

/**
 * Running and switching a flow have separate ids, for example "7:run" and "7:enable", so the run
 * button of a row doesn't show as busy while its switch is being sent. Turning on and turning off
 * share one id.
 */
const idOf = ({ id, on }: Order) => `${id}:${on === undefined ? "run" : "enable"}`;

export const FlowsCard = ({ panel }: { panel: Panel }) => {
  // Loads again after 3 seconds while at least one flow is running. Once none is, the undefined
  // result ends the polling.
  const { call, key, load } = useCardLoad(
    panel,
    "flows",
    async (ask) => flowsFrom(await ask("flows.list")),
    (flows) => (flows.some(({ running }) => running > 0) ? 3000 : undefined),
  );
  const refresh = useRefresh(load);
  const action = useAction({
    run({ id, on }: Order, { commands }) {
      // Must compare with undefined: `on` is false in an order to turn a flow off, and a plain
      // truth test would run the flow instead.
      if (on !== undefined) return call("flows.enable", { id, on });
      tick();
      // It may switch any device of the panel.
      return commands.follow(thing(panel.id), call("flows.run", { id }));
    },
    idOf,
    // Only turning a flow off counts as stopping something. A run has `on` undefined and so gives
    // false, like turning on.
    command: (order) => ({
      to: thing(panel.id, "flow", idOf(order)),
      stops: order.on === false,
      name: order.name,
    }),
    oneAtATime: true,
    // A run hands back the same list, as only the panel can tell whether the flow has started.
    atOnce: ({ id, on }) =>
      load.showAtOnce((flows) => (on === undefined ? flows : withSwitched(flows, id, on))),
    // Only a run gets a message, since a switch already shows its new position.
    done: (_, { name, on }) => (on === undefined ? S.pcFlowsStarted(name) : undefined),
    ...panelToasts,
    busyUntilReloaded: key,
  });
  const mayControl = panel.mayControl && panel.online;
  // Asked without an id, isBusy covers the orders of all rows, so one order under way disables
  // every run button. `mayControl` stays separate because the switch of an enabled flow has to
  // work without this idle state.
  const isIdle = mayControl && !action.isBusy() && !refresh.busy;

  // A flow stopped by the loop guard shows its switch as off even if `enabled` is true. Switching
  // it on therefore sends `on: true`, and withSwitched clears the loop mark along with it.
  const row = (flow: FlowItem) => (
    <li key={flow.id} className={styles.row}>
      {flow.scene ? <SceneIcon /> : <TreeIcon />}
      <div>
        <p className={styles.name}>
          <bdi>{flow.name}</bdi>
          {flow.scene && <KsStatusPill label={S.pcFlowsScene} color={Ks.palette.violet} />}
          {flow.running > 0 && <NowPill label={S.pcFlowsRunning} color={Ks.palette.success} />}
        </p>
        {flow.isLooping && <Note color={Ks.palette.danger}>{S.pcFlowsLoopGuard}</Note>}
        <Note color={endedBadly(flow) ? Ks.palette.danger : undefined}>{lastRunText(flow)}</Note>
      </div>
      <span className={styles.controls}>
        <WorkButton
          icon={RunIcon}
          label={S.pcFlowsRun}
          busy={action.isBusy(idOf(flow))}
          enabled={isIdle}
          onTap={() => action.run({ id: flow.id, name: flow.name })}
        />
        <KsSwitch
          semanticLabel={S.pcFlowsByItself(flow.name)}
          value={flow.enabled && !flow.isLooping}
          // A flow that does harm can be turned off even while another command is under way.
          onChanged={
            isIdle || (mayControl && flow.enabled)
              ? (on) => void action.run({ id: flow.id, name: flow.name, on })
              : undefined
          }
        />
      </span>
    </li>
  );

  // Refreshing needs only an online panel, not the right to control it.
  return (
    <ConsoleCard
      title={S.pcFlowsTitle}
      subtitle={S.pcFlowsDescription}
      trailing={<WorkButton {...refresh} enabled={panel.online} />}
    >
      <PanelAnswer panel={panel} load={load} reading={S.pcFlowsReading} offline={S.pcFlowsOffline}>
        {(flows) => (
          <>
            {flows.length > 0 ? (
              <ul className={styles.rows}>{flows.map(row)}</ul>
            ) : (
              <Note>{S.pcFlowsNone}</Note>
            )}
            <Note>{S.pcFlowsEditHint}</Note>
          </>
        )}
      </PanelAnswer>
    </ConsoleCard>
  );
};
