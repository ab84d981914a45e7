/*
 * Lays out a title, a content and optional buttons inside a Modal, which receives the opening and
 * closing properties untouched.
 */
import { useId, type ReactNode } from "react";
import { isolated } from "../isolated";
import styles from "./KsDialog.module.css";
import { Modal, type ModalState } from "./Modal";

interface Props extends ModalState {
  title: ReactNode;
  /** Buttons, the main one last. */
  actions?: ReactNode;
  /** For a question that stops people until they answer. */
  alert?: boolean;
  children: ReactNode;
}

/**
 * An alert is also described by its content, so that a screen reader reads the question along with
 * the title.
 */
export function KsDialog({ title, actions, alert = false, children, ...modal }: Props) {
  // Keeps the ids that the labels refer to apart when several dialogs exist.
  const id = useId();
  return (
    <Modal
      {...modal}
      className={styles.dialog}
      role={alert ? "alertdialog" : undefined}
      aria-labelledby={`${id}-title`}
      aria-describedby={alert ? `${id}-content` : undefined}
    >
      <div className={styles.frame}>
        <h2 id={`${id}-title`} className={styles.title}>
          {isolated(title)}
        </h2>
        <div id={`${id}-content`} className={styles.content}>
          {isolated(children)}
        </div>
        {actions && <div className={styles.actions}>{actions}</div>}
      </div>
    </Modal>
  );
}
