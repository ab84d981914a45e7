/*
 * Loads plans and orders under one key, and gives the actions that change them. Each action names
 * that key in `busyUntilReloaded`, which ties its busy state to the list's reload.
 */
import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { MaintenanceApi, maintenanceKey, type Plan, type WorkOrder } from "./MaintenanceApi";
import { maintenanceWhy, planName } from "./maintenanceWording";

export const useMaintenance = () =>
  useLoad({ key: maintenanceKey, load: ({ backend }) => MaintenanceApi.load(backend) });

export const usePlanActions = () => ({
  toggle: useAction<Plan>({
    // Sends the opposite of what the card showed, not of what the server holds by now.
    run: ({ id, enabled }, { backend }) => MaintenanceApi.setEnabled(backend, id, !enabled),
    failed: maintenanceWhy(S.mtpUpdateFailed),
    busyUntilReloaded: maintenanceKey,
  }),
  service: useAction<Plan>({
    run: ({ id }, { backend }) => MaintenanceApi.service(backend, id),
    done: (_, plan) => S.mtpServiced(planName(plan)),
    failed: maintenanceWhy(S.cmFailed),
    busyUntilReloaded: maintenanceKey,
  }),
  remove: useAction<Plan>({
    confirm: (plan) => ksConfirmLoss(S.mtpDeleteTitle, S.mtpDeleteMsg(planName(plan))),
    run: ({ id }, { backend }) => MaintenanceApi.deletePlan(backend, id),
    failed: maintenanceWhy(S.mtpDeleteFailed),
    busyUntilReloaded: maintenanceKey,
  }),
});

/** Starts an open order, and completes one that is in progress. */
export const useAdvanceOrder = () =>
  useAction({
    async run({ id, status }: WorkOrder, { backend }) {
      // Asks the server anew, as the card's status may be old. An order that is no longer listed
      // gives undefined and goes on to `setStatus`.
      const now = (await MaintenanceApi.load(backend)).orders.find((one) => one.id === id)?.status;
      // A colleague was faster, and keeps it. The list then shows how far it is.
      if (now !== undefined && now !== status) return S.svClashTitle;
      await MaintenanceApi.setStatus(backend, id, status === "open" ? "in_progress" : "done");
      return undefined;
    },
    // Says something only if `run` returned the clash text; a normal step returns undefined.
    done: (said) => said,
    failed: maintenanceWhy(S.worUpdateFailed),
    busyUntilReloaded: maintenanceKey,
  });
