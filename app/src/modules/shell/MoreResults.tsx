/*
 * Joins two sources for one text: entries, which search finds at once in the given groups, and
 * devices, which useDeviceSearch has to ask for. Whatever either source finds is shown without
 * waiting for the other. Only if both have nothing does a failure, a skeleton or the message about
 * no match fill the page.
 */
import DeviceIcon from "~icons/material-symbols/developer-board-outline";
import NothingIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState, KsGroup, KsRow, KsSkeletonList } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { MoreGroup } from "./moreEntries";
import { MoreGroupCard } from "./MoreGroupCard";
import styles from "./MorePage.module.css";
import { search } from "./moreSearch";
import { useDeviceSearch } from "./useDeviceSearch";

/** The results of a search: entries of the More page, and devices. */
export const MoreResults = ({ text, groups }: { text: string; groups: readonly MoreGroup[] }) => {
  const { devices, isAsking, error, askAgain } = useDeviceSearch(text);
  const found = search(groups, text);
  const isEmpty = found.length === 0 && devices.length === 0;

  // Small below other results, in full size when it stands alone.
  const failure = error && (
    <LoadFailed title={S.swDevicesFailed} error={error} onRetry={askAgain} small={!isEmpty} />
  );
  // Has to come before the check for no match: a failed search doesn't prove that there is no such
  // device. For the same reason a search still under way shows the skeleton.
  if (isEmpty && failure) return failure;
  if (isEmpty)
    return isAsking ? (
      <KsSkeletonList count={3} />
    ) : (
      <KsEmptyState icon={NothingIcon} title={S.moreNoMatch(text)} message={S.moreNoMatchBody} />
    );
  // A device with a label has it as title and its name below. Without one the name moves up and
  // the type stands below. The row's key falls back to the name if there is no id.
  return (
    <div className={styles.groups}>
      {found.map((group) => (
        <MoreGroupCard key={group.title()} {...group} />
      ))}
      {devices.length > 0 && (
        <KsGroup title={S.devices(2)} className={styles.group}>
          {devices.map(({ id, name, label, type }) => (
            <KsRow
              key={id?.id ?? name}
              icon={DeviceIcon}
              title={label || name}
              subtitle={label ? name : type}
              onTap={() => navigateTo(pathTo("/devices/device/:id/control", { id: id?.id ?? "" }))}
            />
          ))}
        </KsGroup>
      )}
      {failure && <div className={styles.group}>{failure}</div>}
    </div>
  );
};
