import { ksConfirmLoss } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { askForPlace } from "@/modules/automation/position/askForPlace";
import * as read from "@/utils/read";
import { changeKeys, fetchChanges, fetchVersions, revertTo, type Change } from "./ChangeApi";
import { entityLabel, stampText, whyNotReverted } from "./changeWording";

export const useChanges = (entity: string | undefined) =>
  useLoad({
    key: changeKeys.list(entity),
    load: ({ backend }) => fetchChanges(backend, entity),
    every: 20_000,
  });

/** The versions of the thing that `change` is about, and the way back to one of them. */
export const useVersions = (change: Change) => {
  const kind = entityLabel(change.entity);
  // The first is marked as the current one, so a list from an earlier visit would mislead.
  const versions = useLoad({
    key: changeKeys.versions(change),
    load: ({ backend }) => fetchVersions(backend, change),
    forget: true,
  });
  const revert = useAction({
    async run(version: Change, services) {
      await revertTo(services.backend, version);
      askForPlace(services, read.object(read.json(version.snapshot))["kind"]);
    },
    confirm: (version) =>
      ksConfirmLoss(
        S.chfRevertTitle(kind.toLowerCase()),
        S.chfRevertMsg(change.entityName ?? version.entityName ?? kind, stampText(version.createdAt)),
        S.chfRevert,
      ),
    done: S.chfReverted,
    failed: whyNotReverted,
    reloads: [changeKeys.all],
  });
  // What was deleted can't be restored: the deletion is a change, but not a version.
  const latest = useChanges(change.entity).data?.find(({ entityId }) => entityId === change.entityId);
  return { versions, revert, isDeleted: (latest ?? change).action === "delete" };
};
