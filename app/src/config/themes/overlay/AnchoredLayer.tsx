import { useEffect, useEffectEvent, type ReactNode } from "react";
import styles from "./AnchoredLayer.module.css";
import { Modal, type ModalState } from "./Modal";

interface Props extends ModalState {
  /** The `anchor-name` of the element that it opens beside. */
  anchor: string;
  side?: "below" | "start";
  /** At least as wide as its anchor. */
  wide?: boolean;
  children: ReactNode;
}

/** A small layer beside the element that opened it: a menu, the options of a select, a bubble. */
export function AnchoredLayer({ anchor, side = "below", wide = false, children, ...modal }: Props) {
  const { open, onClose } = modal;
  const close = useEffectEvent(() => onClose?.());
  useEffect(() => {
    if (!open) return undefined;
    const turned = new AbortController();
    // Turning the screen moves its anchor.
    screen.orientation.addEventListener("change", () => close(), { signal: turned.signal });
    return () => turned.abort();
  }, [open]);

  return (
    <Modal
      {...modal}
      className={styles.layer}
      data-side={side}
      data-wide={wide || undefined}
      style={{ positionAnchor: anchor }}
    >
      {children}
    </Modal>
  );
}
