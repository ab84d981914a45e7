/*
 * Opens a bubble beside an info icon, with the open state held here and passed to the layer. The
 * text is also the button's label, so screen readers get it without opening.
 */
import { useId, useState } from "react";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { KsIconButton } from "../actions/KsIconButton";
import { AnchoredLayer } from "./AnchoredLayer";
import styles from "./KsInfoButton.module.css";

/** An info icon that opens a bubble with the text. */
export function KsInfoButton({ text }: { text: string }) {
  // CSS wants two leading dashes in an anchor name; the id keeps several buttons apart.
  const anchor = `--info${useId()}`;
  const [open, setOpen] = useState(false);
  return (
    <>
      <span className={styles.anchor} style={{ anchorName: anchor }}>
        <KsIconButton
          icon={InfoIcon}
          size={20}
          label={text}
          aria-expanded={open}
          onClick={() => setOpen(true)}
        />
      </span>
      <AnchoredLayer anchor={anchor} side="start" open={open} onClose={() => setOpen(false)}>
        <p className={styles.text} tabIndex={-1} data-autofocus>
          {text}
        </p>
      </AnchoredLayer>
    </>
  );
}
