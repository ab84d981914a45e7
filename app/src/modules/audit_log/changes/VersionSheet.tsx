/*
 * Shows the stored versions of one thing in a sheet and lets the user go back to one of them.
 * useVersions supplies the list, the revert action and whether the thing was deleted; the sheet
 * turns these into the props of each row. A revert started in a row runs through goBackTo, which
 * also closes the sheet.
 */
import DeletedIcon from "~icons/material-symbols/delete-outline-rounded";
import NoHistoryIcon from "~icons/material-symbols/history-toggle-off-rounded";
import {
  KsEmptyState,
  KsNote,
  KsSheet,
  KsSkeletonList,
  KsStack,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { canRevert, type Change } from "./ChangeApi";
import { entityLabel } from "./changeWording";
import { useVersions } from "./useChanges";
import { VersionRow } from "./VersionRow";

/** The stored versions of the thing that a change is about. */
export const VersionSheet = ({ layer, change }: { layer: LayerHandle; change: Change }) => {
  // Without a name the subtitle shows the id.
  const { entity, entityId, entityName = entityId } = change;
  const { versions, revert, isDeleted } = useVersions(change);
  const goBackTo = async (version: Change) => {
    // Closes only after a run with a truthy result; otherwise the sheet stays open with its list.
    if (await revert.run(version)) layer.close();
  };

  // The first version counts as current because the list starts with the newest, except when the
  // thing was deleted: then no row is current and none offers a revert. Rows also lock once the
  // layer is no longer open, so no revert can start from a sheet that is closing. A version
  // without an id takes its place as key.
  return (
    <KsSheet
      {...modalOf(layer, { busy: revert.isBusy() })}
      title={S.chfHistory}
      subtitle={`${entityLabel(entity)} · ${entityName}`}
    >
      <Loaded
        load={versions}
        skeleton={<KsSkeletonList count={4} />}
        failedTitle={S.chfVersionsFailed}
        why={S.chfVersionsFailedBody}
        empty={
          <KsEmptyState
            icon={NoHistoryIcon}
            title={S.chfNoVersions}
            message={canRevert(entity) ? S.chfVersionsStored : S.chfOnlySome}
          />
        }
      >
        {(items) => (
          <KsStack gap={10}>
            {isDeleted && (
              <KsNote boxed icon={DeletedIcon} text={entity === "automation" ? S.aeGone : S.chfCannot} />
            )}
            <KsStack as="ol" gap={10}>
              {items.map((version, place) => (
                <VersionRow
                  key={version.id || place}
                  version={version}
                  isCurrent={place === 0 && !isDeleted}
                  onRevert={canRevert(entity) && !isDeleted ? () => void goBackTo(version) : undefined}
                  isReverting={revert.isBusy(version.id)}
                  locked={revert.isBusy() || !layer.open}
                />
              ))}
            </KsStack>
          </KsStack>
        )}
      </Loaded>
    </KsSheet>
  );
};
