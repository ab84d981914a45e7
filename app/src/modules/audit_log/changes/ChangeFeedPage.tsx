/*
 * Shows the recent changes, of all kinds or of the one chosen in the chips. The chosen kind is the
 * page's own state; it selects what useChanges loads, the text for an empty result and the
 * identity of the list.
 */
import { useState } from "react";
import NoHistoryIcon from "~icons/material-symbols/history-toggle-off-rounded";
import { KsChoiceChips, KsEmptyState } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import type { Change } from "./ChangeApi";
import { ChangeCard } from "./ChangeCard";
import { entities, entityLabel } from "./changeWording";
import { useChanges } from "./useChanges";

/**
 * A failure is reported here only while there is nothing to show. If a refresh fails later, the
 * count of the loaded changes stays.
 */
const countLine = ({ data, error }: Load<Change[]>) => {
  if (error !== undefined && !data?.length) return S.chfCouldNotLoad;
  return data ? S.chfRecent(data.length) : S.alLoading;
};

/**
 * readChange turns a missing id into an empty string, which would give several rows the same key.
 * The thing's id and the time stand in for it then.
 */
const keyOf = ({ id, entityId, createdAt }: Change) => id || `${entityId} ${createdAt}`;

export const ChangeFeedPage = () => {
  const [entity, setEntity] = useState("");
  // The chip for all kinds has the value "", while fetchChanges takes undefined for all.
  const changes = useChanges(entity || undefined);
  // The chips follow the insertion order of the entities map, so reordering that map reorders
  // them.
  const kinds = [...entities].map(([value, { all }]) => ({ value, label: all() }));

  return (
    <KsPage
      title={S.chfTitle}
      subtitle={countLine(changes)}
      top={
        <KsChoiceChips
          label={S.chfTitle}
          options={[{ value: "", label: S.chfAll }, ...kinds]}
          value={entity}
          onChange={setEntity}
        />
      }
      load={changes}
      failedTitle={S.chfLoadFailed}
      why={changes.data?.length ? S.chfRefreshFailed : S.chfNoAnswer}
      empty={
        <KsEmptyState
          icon={NoHistoryIcon}
          title={entity ? S.chfNoneOf(entityLabel(entity).toLowerCase()) : S.chfNone}
          message={S.chfNoneBody}
        />
      }
    >
      {(items) => (
        <EndlessList key={entity} items={items} keyOf={keyOf} gap={10}>
          {(change) => <ChangeCard change={change} />}
        </EndlessList>
      )}
    </KsPage>
  );
};
