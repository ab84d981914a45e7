/*
 * Shows new backup codes, and lets people copy them, share them or save them as a file. The codes
 * come in as props and aren't stored here, so leaving is guarded for as long as the view is open.
 * The button at the end reports through `onSaved` that people have them.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import ShareIcon from "~icons/material-symbols/share-outline";
import { KsButton, KsCard, KsGradientButton, KsLine, ksCopy, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { saveBackupCodes } from "@/platform/files/saveBackupCodes";
import { shareText } from "@/platform/files/shareText";
import { useUnsavedGuard } from "@/widgets/page/openForms";
import styles from "./twoStep.module.css";
import { unsavedCodes } from "./unsavedCodes";

/** New backup codes, shown this once. */
export const CodesView = ({ codes, onSaved }: { codes: readonly string[]; onSaved: () => void }) => {
  const { unfinished } = useServices();
  // One code per line, for both copying and sharing. The codes are also the React keys of the
  // list, so they must differ from each other.
  const lines = codes.join("\n");
  const question = { title: S.tfYourCodes, message: S.tfCodesBody, confirmLabel: S.tfSaved, danger: false };
  // Guards from the start and not just after an edit, as the codes can't be shown again. The
  // callback settles the unfinished work recorded as `unsavedCodes`.
  useUnsavedGuard(true, question, () => void unfinished.done(unsavedCodes));
  const share = async () => {
    const text = `${S.tfCodesSubject}\n\n${lines}`;
    // Falls back on saving a file if the text wasn't shared. An error from either step reaches the
    // `catch` at the button, which tells people.
    if (!(await shareText(text, S.tfCodesSubject))) await saveBackupCodes(text);
  };
  return (
    <>
      <KsCard gap={12}>
        <h2 className={styles.title}>{S.tfYourCodes}</h2>
        <p className={styles.text}>{S.tfCodesBody}</p>
        <ul className={styles.codes} aria-label={S.tfYourCodes}>
          {codes.map((code) => (
            <li key={code}>{code}</li>
          ))}
        </ul>
        <KsLine wrap align="stretch" justify="center">
          <KsButton look="text" icon={CopyIcon} onClick={() => void ksCopy(lines, S.tfCodesCopied)}>
            {S.tfCopy}
          </KsButton>
          <KsButton
            look="text"
            icon={ShareIcon}
            onClick={() => void share().catch(() => showSnack(S.wvSaveFailed))}
          >
            {S.tfShare}
          </KsButton>
        </KsLine>
      </KsCard>
      <KsGradientButton icon={CheckIcon} label={S.tfSaved} onPressed={onSaved} />
    </>
  );
};
