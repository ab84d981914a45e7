/*
 * Lays out the free-form details of an alarm in up to three blocks: what to do, why it was raised,
 * and the remaining facts as rows. `alarmFacts` does the sorting; the code here decides which
 * blocks have anything to show, and drops the others together with their titles.
 */
import HandIcon from "~icons/material-symbols/back-hand-outline-rounded";
import ChecklistIcon from "~icons/material-symbols/checklist-rounded";
import ReadingIcon from "~icons/material-symbols/speed-outline-rounded";
import RuleIcon from "~icons/material-symbols/tune-rounded";
import { Ks, KsGroup, KsValueRow } from "@/config/themes";
import { S } from "@/generated/S";
import type { AlarmRow } from "../AlarmRow";
import { alarmFacts, readingLine } from "./alarmFacts";
import styles from "./AlarmReasons.module.css";
import { Fact } from "./Fact";

/** The details of an alarm: what to do, why it was raised, and all the rest. */
export const AlarmReasons = ({ alarm }: { alarm: AlarmRow }) => {
  // An empty `rule` still means that a rule raised the alarm, and the alarm's type then stands in
  // for its name; hence the checks against undefined. `reading` and `note` appear only beside a
  // rule or a raising by hand. The keys in `others` must be unique, as React tells the rows apart
  // by them.
  const { instructions, rule, reading, byHand, by, note, others } = alarmFacts(alarm.details);
  return (
    <>
      {instructions && (
        <section className={styles.toDo}>
          <h2 style={{ color: Ks.ink(Ks.palette.warning) }}>
            <ChecklistIcon />
            {S.alWhatToDo}
          </h2>
          <p dir="auto">{instructions}</p>
        </section>
      )}
      {(rule !== undefined || byHand) && (
        <KsGroup title={S.alWhyRaised}>
          <div className={styles.why}>
            {rule !== undefined && <Fact icon={RuleIcon} text={S.alByRule(rule || alarm.type)} />}
            {reading && <Fact icon={ReadingIcon} text={readingLine(reading)} />}
            {byHand && <Fact icon={HandIcon} text={by ? S.alByHandBy(by) : S.alByHand} />}
            {note && (
              <blockquote className={styles.note}>
                <bdi>{note}</bdi>
              </blockquote>
            )}
          </div>
        </KsGroup>
      )}
      {others.length > 0 && (
        <KsGroup title={S.details}>
          {others.map(([key, value]) => (
            <KsValueRow key={key} label={key} value={value} />
          ))}
        </KsGroup>
      )}
    </>
  );
};
