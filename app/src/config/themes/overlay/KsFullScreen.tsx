import type { ReactNode } from "react";
import CloseIcon from "~icons/material-symbols/close-rounded";
import { S } from "@/generated/S";
import { KsIconButton } from "../actions/KsIconButton";
import { KsAppBar } from "../bars/KsAppBar";
import styles from "./KsFullScreen.module.css";
import { Modal } from "./Modal";
import { modalOf } from "./modalOf";
import type { LayerHandle } from "./overlay";

interface Props {
  layer: LayerHandle<never>;
  title: string;
  /** Icon buttons at the end of the bar. */
  actions?: ReactNode;
  /** For a picture or a film: dark in both themes, and the content fills the screen under a bar that floats. */
  stage?: boolean;
  children: ReactNode;
}

/** A view over the whole screen that is no page of its own: it has no address, and closes with a cross. */
export function KsFullScreen({ layer, title, actions, stage = false, children }: Props) {
  const modal = modalOf(layer);
  const close = <KsIconButton icon={CloseIcon} label={S.close} onClick={modal.onClose} />;
  return (
    <Modal {...modal} className={styles.layer} aria-label={title} data-theme={stage ? "dark" : undefined}>
      <div className={styles.frame} data-stage={stage || undefined}>
        {stage ? (
          <div className={styles.floating}>
            {close}
            <h2 className={styles.title}>{title}</h2>
            {actions}
          </div>
        ) : (
          <KsAppBar title={title} leading={close} actions={actions} />
        )}
        <div className={styles.body} tabIndex={-1} data-autofocus>
          {children}
        </div>
      </div>
    </Modal>
  );
}
