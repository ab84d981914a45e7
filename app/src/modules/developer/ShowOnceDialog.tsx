/*
 * Opens a dialog with a secret that can be copied, and closes it by the buttons. `showOnce` passes
 * the texts through to the dialog, which gets the layer's handle to close itself.
 */
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import {
  Ks,
  KsButton,
  ksCopy,
  KsDialog,
  KsNote,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./developer.module.css";

interface Secret {
  title: string;
  value: string;
  note: string;
}

/** Shows a secret that the server returns only once. Only the buttons close it, so that a stray tap doesn't lose it. */
export const showOnce = (secret: Secret) =>
  openLayer((layer) => <ShowOnceDialog layer={layer} {...secret} />);

const ShowOnceDialog = ({ layer, title, value, note }: Secret & { layer: LayerHandle }) => {
  // Closes only after a successful copy. Otherwise the secret stays on the screen and can still be
  // copied by hand.
  const copy = async () => {
    if (await ksCopy(value, S.devCopied)) layer.close();
  };
  // `busy` is constantly true though nothing is running: it keeps the dialog from being dismissed,
  // and the buttons call `layer.close()` themselves. The secret is marked as left-to-right and not
  // translatable, so that neither the page's direction nor a browser's translation alters how it
  // reads.
  return (
    <KsDialog
      {...modalOf(layer, { busy: true })}
      title={title}
      actions={
        <>
          <KsButton look="text" onClick={() => layer.close()}>
            {S.done}
          </KsButton>
          <KsButton icon={CopyIcon} onClick={() => void copy()}>
            {S.copy}
          </KsButton>
        </>
      }
    >
      <code className={styles.secret} dir="ltr" translate="no">
        {value}
      </code>
      <KsNote boxed icon={WarningIcon} color={Ks.palette.warning} text={note} />
    </KsDialog>
  );
};
