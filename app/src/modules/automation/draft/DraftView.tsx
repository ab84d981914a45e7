/* oxlint-disable react/no-array-index-key -- lines have nothing but their place */
import FixIcon from "~icons/material-symbols/error-outline-rounded";
import DecideIcon from "~icons/material-symbols/help-outline-rounded";
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { triggerSummary } from "../automationWording";
import type { DraftReply } from "./Draft";
import styles from "./draft.module.css";
import { stepLines, type StepLine } from "./stepLines";

/** A draft as readable steps, and the points that it leaves open. */
export function DraftView({
  reply: { automation, names, problems, questions, notes },
}: {
  reply: DraftReply;
}) {
  return (
    <div className={styles.reply}>
      {automation ? (
        <div className={styles.draft}>
          <h3>
            <bdi>{automation.name}</bdi>
          </h3>
          <p>{triggerSummary(automation)}</p>
          <Steps lines={stepLines(automation.flow?.["steps"], names)} />
        </div>
      ) : (
        <p className={styles.draft}>{S.auDraftNone}</p>
      )}
      {problems.map((problem, place) => (
        <KsNote key={place} icon={FixIcon} color={Ks.palette.danger} text={S.auDraftFix(problem)} />
      ))}
      {questions.map((question, place) => (
        <KsNote key={place} icon={DecideIcon} text={<strong>{S.auDraftDecide(question)}</strong>} />
      ))}
      {notes.map((note, place) => (
        <KsNote key={place} text={S.auDraftAssumed(note)} />
      ))}
    </div>
  );
}

const Steps = ({ lines }: { lines: readonly StepLine[] }) => (
  <ul className={styles.steps}>
    {lines.map(({ text, isMuted, inner }, place) => (
      <li key={place}>
        <bdi data-muted={isMuted}>{text}</bdi>
        {inner && <Steps lines={inner} />}
      </li>
    ))}
  </ul>
);
