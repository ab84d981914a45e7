import CheckIcon from "~icons/material-symbols/check-rounded";
import WandIcon from "~icons/material-symbols/auto-fix-high";
import {
  KsButton,
  KsFormProblem,
  KsGradientButton,
  KsSheet,
  KsTextField,
  modalOf,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import { useKeptDraft } from "@/widgets/form/useKeptDraft";
import styles from "./draft.module.css";
import { DraftView } from "./DraftView";
import { useDrafting } from "./useDrafting";

export function DescribeSheet(props: { layer: LayerHandle<boolean>; firstText: string }) {
  const { firstText } = props;
  const [text = firstText, keep] = useKeptDraft<string>(`automation in words ${firstText}`);
  const close = (isSaved?: boolean) => {
    keep(() => undefined);
    props.layer.close(isSaved);
  };
  const layer = { ...props.layer, close };
  const { reply, problem, isDrafting, isSaving, draft, save } = useDrafting(layer, firstText);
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
  const unsaved = text !== firstText || isDrafting || drafted !== undefined;
  return (
    <KsSheet {...modalOf(layer, { busy: isSaving, unsaved })} title={S.auDescribeTitle} actions={saveButton}>
      <div className={styles.parts}>
        <KsTextField
          multiline
          counter
          label=""
          aria-label={S.auDescribeTitle}
          placeholder={S.auDescribeHint}
          maxLength={600}
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- People came here to write.
          autoFocus={firstText === ""}
          value={text}
          onChange={(typed) => keep(() => typed)}
        />
        <div className={styles.ask}>
          <small>{S.auDescribeNote}</small>
          <KsButton
            look={drafted ? "outlined" : "filled"}
            icon={WandIcon}
            busy={isDrafting}
            disabled={isSaving}
            onClick={() => void draft(text)}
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
