/*
 * Holds the state and the actions behind the rule list: the page of rules shown, the number of
 * slots, the commands on a rule and the search for a free slot. A command first changes the list
 * on screen, then goes to the device, and its outcome confirms or undoes that change. The total is
 * learned from the replies and kept beside the page number, as both the pager and `add` need it.
 */
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useIsOpen } from "@/utils/useIsOpen";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { thing } from "@/utils/services/device/thing";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { whyNotSaved } from "../../frame/configWording";
import { useConfigRpc } from "../../frame/useConfigDevice";
import { RuleApi, usualSlots, type RuleCommand } from "../RuleApi";

interface Order {
  readonly command: RuleCommand;
  readonly slot: number;
}

const doneText = ({ command, slot }: Order) =>
  ({ run: S.difRuleRun(slot), enable: S.difEnabled, disable: S.difDisabled, delete: S.difRuleDeleted(slot) })[
    command
  ];

const failed = (error: unknown) => whyNotSaved(error, { failed: S.difActionFailed });

export type Rules = ReturnType<typeof useRules>;

export function useRules() {
  const rpc = useConfigRpc();
  const [page, setPage] = useVisitState("page", 0);
  // 0 until the device has answered.
  const [total, setTotal] = useVisitState("total", 0);
  const key = ["deviceRules", rpc.deviceId];
  const list = useLoad({ key: [...key, page], load: () => RuleApi.page(rpc, page) });
  // The device's own total comes first, then the one already known, then `usualSlots`. While there
  // is no data this is undefined, and the known total stays.
  const told = list.data && (list.data.total ?? (total || usualSlots));
  // This runs while rendering, so the comparison with `total` is needed: without it, every render
  // would set the state again.
  if (told !== undefined && told !== total) setTotal(told);

  const send = async ({ command, slot }: Order) => {
    const isSwitched = command === "enable" || command === "disable";
    // Only enable and disable alter a rule here. For run and delete the rules come out as they
    // were, so a deleted one isn't taken off the list by this step.
    const shown = list.showAtOnce((data) => ({
      ...data,
      rules: data.rules.map((rule) =>
        isSwitched && rule.id === slot ? { ...rule, isOn: command === "enable" } : rule,
      ),
    }));
    try {
      const written = await RuleApi.command(rpc, command, slot);
      // A command that is only stored for later has changed nothing yet.
      if (written === "saved") shown.confirm();
      else shown.undo();
      return written;
    } catch (error) {
      shown.undo();
      // People have declined to store it for later, so no retry may ask them again.
      throw command !== "run" && isDeviceOffline(error) ? new SaveCalledOff() : error;
    }
  };
  const order = useAction({
    // One id for each command and slot, such as `delete 4`, so a card can ask about its own
    // command alone.
    idOf: ({ command, slot }: Order) => `${command} ${slot}`,
    command({ command, slot }) {
      const name = S.difRule(slot);
      // A run is addressed to the device as a whole, the other commands to a single rule in it,
      // such as `rule3`.
      if (command === "run") return { to: thing(rpc.deviceId), stops: false, each: true, name };
      return { to: thing(rpc.deviceId, `rule${slot}`), stops: command === "disable", name };
    },
    run: send,
    done: (written, given) => (written === "saved" ? doneText(given) : undefined),
    failed,
    reloads: [key],
  });

  const edit = (slot: number) =>
    navigateTo(pathTo("/devices/device/:id/config/rules/:slot", { id: rpc.deviceId, slot: String(slot) }));

  const isOpen = useIsOpen();
  const add = useAction({
    async run() {
      const slot = await RuleApi.freeSlot(rpc, total);
      // The search waits for the device, and the page may be left meanwhile. The ref is read after
      // the wait, so nobody is pulled into the editor from elsewhere.
      if (slot !== undefined && isOpen.current) edit(slot);
      return slot;
    },
    // Undefined means that no slot is free. When one was found there is nothing to say, as the
    // editor opens.
    done: (slot) => (slot === undefined ? S.difSlotsFull : undefined),
    failed,
  });

  return { list, page, setPage, total, order, add, edit, isBusy: add.isBusy() };
}
