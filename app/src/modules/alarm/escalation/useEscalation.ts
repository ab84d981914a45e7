/*
 * Supplies the escalation screen with its data and its three actions. The overview is loaded again
 * every 20 seconds, and two site lists are merged into the map that the wording functions need.
 * Each action names the overview's key in `busyUntilReloaded`, which ties its busy state to fresh
 * data; acknowledging also reloads everything under `alarmKeys.all`.
 */
import { useQueryClient } from "@tanstack/react-query";
import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { AlarmApi, alarmKeys } from "../AlarmApi";
import { alarmWhy } from "../alarmWording";
import { showInLists } from "../list/listPages";
import { EscalationApi } from "./EscalationApi";
import { escWhy, type SiteNames } from "./escalationWording";
import type { Policy } from "./Policy";

export const useEscalation = () => {
  const queries = useQueryClient();
  const overview = useLoad({
    key: alarmKeys.escalation,
    async load({ backend }) {
      // Both requests run side by side, and if either fails the whole load fails, so policies
      // never appear without their escalations.
      const [policies, all] = await Promise.all([
        EscalationApi.policies(backend),
        EscalationApi.escalations(backend),
      ]);
      // Acknowledged escalations are dropped here, so `running` holds just those that nobody has
      // taken on.
      return { ...policies, running: all.filter(({ acked }) => !acked) };
    },
    every: 20_000,
  });

  // Two sources of names: an administrator can enter no site, but sees the alarms of all. Sites without a name are
  // only counted.
  const toEnter = useLoad({ key: alarmKeys.companySites, load: ({ site }) => site.load() }).data ?? [];
  const watched =
    useLoad({ key: alarmKeys.sites, load: ({ backend }) => AlarmApi.sites(backend) }).data ?? [];
  // For an id in both lists the later entry wins, so the name from `toEnter` replaces the one from
  // `watched`. While either is loading it counts as empty.
  const siteNames: SiteNames = new Map([...watched, ...toEnter].map(({ id, name }) => [id, name]));

  const toggle = useAction({
    // Sends the opposite of the `enabled` in the policy passed in, so callers must hand over the
    // current one, not an older copy.
    run: ({ id, enabled }: Policy, { backend }) => EscalationApi.setEnabled(backend, id, !enabled),
    failed: (error) => escWhy(error, S.escUpdateFailed),
    busyUntilReloaded: alarmKeys.escalation,
  });

  const remove = useAction({
    confirm: ({ name }: Policy) => ksConfirmLoss(S.escDeleteTitle, S.escDeleteMsg(name)),
    run: ({ id }, { backend }) => EscalationApi.delete(backend, id),
    failed: (error) => escWhy(error, S.escDeleteFailed),
    busyUntilReloaded: alarmKeys.escalation,
  });

  const acknowledge = useAction({
    // The server's answer goes straight into the cached alarm lists, ahead of the reload.
    run: async (alarmId: string, { backend }) => showInLists(queries, await AlarmApi.ack(backend, alarmId)),
    idOf: (alarmId) => alarmId,
    done: S.acknowledged,
    failed: (error) => alarmWhy(error, S.escAckFailed),
    busyUntilReloaded: alarmKeys.escalation,
    reloads: [alarmKeys.all],
  });

  return { overview, siteNames, toggle, remove, acknowledge };
};
