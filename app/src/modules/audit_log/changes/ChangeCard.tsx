/*
 * Draws one entry of the change log as a card, and opens the stored versions of the changed thing
 * on a tap. The raw codes for kind, action and summary pass through the wording helpers, so the
 * card itself holds no translation rules. One look, chosen by the action, colours both the card
 * and the action's pill.
 */
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { KsStatusPill, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { useTimeText } from "@/utils/useNow";
import { EntryCard, EntryLine, EntryTitle } from "../EntryCard";
import { canRevert, type Change } from "./ChangeApi";
import styles from "./ChangeCard.module.css";
import { changeLine } from "./changeLine";
import { changeLook } from "./changeLook";
import { actionName, ageText, entityLabel } from "./changeWording";
import { VersionSheet } from "./VersionSheet";

export const ChangeCard = ({ change }: { change: Change }) => {
  const { entity, entityName, action, userName, createdAt } = change;
  const look = changeLook(action);
  // Ages under a minute count in seconds, hence the "second" step.
  const age = useTimeText((now) => ageText(createdAt, now), "second");
  // The versions hint appears just for kinds that can be restored, but a tap opens the sheet for
  // the others too.
  return (
    <EntryCard
      look={look}
      subject={entityName}
      user={userName ?? S.chfSystem}
      end={
        canRevert(entity) && (
          <span className={styles.versions}>
            <HistoryIcon />
            {S.chlVersions}
          </span>
        )
      }
      onTap={() => void openLayer((layer) => <VersionSheet layer={layer} change={change} />)}
    >
      <EntryLine end={<bdi>{age}</bdi>}>
        <span className={styles.what}>
          <bdi className={styles.kind}>{entityLabel(entity)}</bdi>
          {action && <KsStatusPill label={actionName(action)} color={look.color} />}
        </span>
      </EntryLine>
      <EntryTitle text={changeLine(change)} />
    </EntryCard>
  );
};
