import { KsButton, KsDialog, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./showLink.module.css";

/** Shows a link to pass on. People can read and select it, even if copying failed. */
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
