import { KsButton, KsDialog, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./showLink.module.css";

/** A link to hand on. It is there to read and mark, whatever the clipboard did. */
export const showLink = (link: string, { title, message }: { title: string; message: string }) =>
  openLayer((layer) => (
    <KsDialog
      {...modalOf(layer)}
      title={title}
      actions={<KsButton onClick={() => layer.close(true)}>{S.cpDone}</KsButton>}
    >
      <p>{message}</p>
      <p className={styles.link} dir="ltr">
        {link}
      </p>
    </KsDialog>
  ));
