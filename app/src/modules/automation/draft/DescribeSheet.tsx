import CheckIcon from "~icons/material-symbols/check-rounded";
import WandIcon from "~icons/material-symbols/auto-fix-high";
import {
  KsButton,
  KsFormProblem,
  KsGradientButton,
  KsSheet,
  KsTextField,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { Resumed } from "@/widgets/page/UnsavedBanner";
import styles from "./draft.module.css";
import { DraftView } from "./DraftView";
import { useDrafting } from "./useDrafting";

export function DescribeSheet({ layer, firstText }: { layer: LayerHandle<boolean>; firstText: string }) {
  const { reply, problem, isDrafting, isSaving, description, modal, draft, save } = useDrafting(
    layer,
    firstText,
  );
  const drafted = reply?.draft;

  const saveButton = drafted && (
    <div className={styles.end}>
      <KsFormProblem text={problem} />
      <KsGradientButton
        label={S.auDraftSave}
        icon={CheckIcon}
        busy={isSaving}
        onPressed={reply.problems.length === 0 ? () => void save() : undefined}
      />
    </div>
  );
  return (
    <KsSheet {...modal} title={S.auDescribeTitle} actions={saveButton}>
      <div className={styles.parts}>
        <Resumed form={description} />
        <KsTextField
          multiline
          counter
          label=""
          aria-label={S.auDescribeTitle}
          placeholder={S.auDescribeHint}
          maxLength={600}
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- People came here to write.
          autoFocus={firstText === ""}
          {...description.field("text")}
        />
        <div className={styles.ask}>
          <small>{S.auDescribeNote}</small>
          <KsButton
            look={drafted ? "outlined" : "filled"}
            icon={WandIcon}
            busy={isDrafting}
            disabled={isSaving}
            onClick={draft}
          >
            {S.auDescribeGo}
          </KsButton>
        </div>
        {!drafted && <KsFormProblem text={problem} />}
        <div aria-live="polite">{reply && <DraftView reply={reply} />}</div>
      </div>
    </KsSheet>
  );
}
