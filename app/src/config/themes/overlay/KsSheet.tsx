import { useId, useRef, type ReactNode } from "react";
import { isolated } from "../isolated";
import styles from "./KsSheet.module.css";
import { moveInList } from "./listKeys";
import { Modal, type ModalState } from "./Modal";
import { useDragDown } from "./useDragDown";

interface Props extends ModalState {
  title?: ReactNode;
  /** Under the title: what the sheet is for. */
  subtitle?: ReactNode;
  /** Stays in view above the content while that scrolls: a search field. */
  top?: ReactNode;
  /** Keeps nearly the whole height, whatever its content: for a list that a search shortens. */
  tall?: boolean;
  /** At the end of the title's line. */
  trailing?: ReactNode;
  /** Stay in view under the content while that scrolls. */
  actions?: ReactNode;
  /** Names the sheet for screen readers where it shows no title. */
  label?: string;
  children: ReactNode;
}

/** A sheet from the bottom edge. It closes when it is pulled down, by a tap beside it or with the back key. */
export function KsSheet(props: Props) {
  const { title, subtitle, top, tall, trailing, actions, label, children, ...modal } = props;
  const titleId = useId();
  const { open, onClose } = modal;
  const purpose = subtitle && <p className={styles.subtitle}>{isolated(subtitle)}</p>;
  return (
    <Modal
      {...modal}
      className={styles.sheet}
      data-tall={tall || undefined}
      aria-label={label}
      aria-labelledby={title ? titleId : undefined}
    >
      <SheetContent open={open} onClose={onClose}>
        <div className={styles.head} data-head>
          <div className={styles.handle} data-held={!onClose || undefined} />
          {title && (
            <div className={styles.titleRow}>
              <h2 id={titleId} className={styles.title}>
                {isolated(title)}
              </h2>
              {trailing}
            </div>
          )}
          {top && purpose}
        </div>
        {top && <div className={styles.top}>{top}</div>}
        {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- Keys move within what it holds. */}
        <div
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- A fieldset is as wide as its content at least.
          role="group"
          // Otherwise a screen reader would begin with all of its content.
          aria-label={title ? undefined : label}
          aria-labelledby={title ? titleId : undefined}
          className={styles.body}
          tabIndex={-1}
          onKeyDown={moveInList}
          data-autofocus
        >
          {!top && purpose}
          {children}
        </div>
        {actions && <div className={styles.actions}>{actions}</div>}
      </SheetContent>
    </Modal>
  );
}

// Its own component, since the drag needs the dialog element, which exists only while the sheet shows.
function SheetContent({ open, onClose, children }: ModalState & { children: ReactNode }) {
  const content = useRef<HTMLDivElement>(null);
  useDragDown(content, open && onClose !== undefined, () => onClose?.());
  return (
    <div ref={content} className={styles.content}>
      {children}
    </div>
  );
}
