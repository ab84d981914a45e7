/*
 * Lets the user pick one person for an alarm from a sheet. The choices are loaded for that alarm,
 * with an entry for nobody put in front, and the pick goes back to the caller through the layer.
 */
import NobodyIcon from "~icons/material-symbols/person-off-outline-rounded";
import { KsIconChip, openLayer, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { PickSheet } from "@/widgets/pick/PickSheet";
import { AlarmApi, alarmKeys, type NamedId } from "../AlarmApi";
import type { AlarmRow } from "../AlarmRow";
import styles from "./PeopleSheet.module.css";

/** Asks who is to be responsible. The empty id stands for nobody. */
export const pickAssignee = (alarm: AlarmRow): Promise<NamedId | undefined> =>
  openLayer<NamedId>((layer) => <PeopleSheet layer={layer} alarm={alarm} />);

const PeopleSheet = ({ layer, alarm }: { layer: LayerHandle<NamedId>; alarm: AlarmRow }) => {
  const people = useLoad<readonly NamedId[]>({
    key: alarmKeys.assignees(alarm.id),
    // The first entry has the same empty id that chosen falls back to below, so an alarm without
    // an assignee shows nobody as its present choice.
    load: async ({ backend }) => [
      { id: "", name: S.alNobody },
      ...(await AlarmApi.assignees(backend, alarm.id)),
    ],
  });
  return (
    <PickSheet
      layer={layer}
      title={S.alWhoResponsible}
      choices={people}
      chosen={alarm.assigneeId ?? ""}
      leading={avatar}
      failedTitle={S.alPeopleFailed}
    />
  );
};

/**
 * Array.from splits by code point, so a name that starts with a surrogate pair keeps its whole
 * first character, where name[0] would cut it in half.
 */
const avatar = ({ id, name }: NamedId) =>
  id ? (
    <span className={styles.avatar} aria-hidden>
      {Array.from(name)[0]?.toUpperCase()}
    </span>
  ) : (
    <KsIconChip icon={NobodyIcon} color="var(--ks-text-lo)" />
  );
