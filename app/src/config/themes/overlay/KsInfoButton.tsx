import { useId, useState } from "react";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { KsIconButton } from "../actions/KsIconButton";
import { AnchoredLayer } from "./AnchoredLayer";
import styles from "./KsInfoButton.module.css";

interface Props {
  text: string;
  /** Names the button; without it the text does. */
  label?: string;
}

/** An info icon that opens a bubble with the text. */
export function KsInfoButton({ text, label = text }: Props) {
  const anchor = `--info${useId()}`;
  const [open, setOpen] = useState(false);
  return (
    <>
      <span className={styles.anchor} style={{ anchorName: anchor }}>
        <KsIconButton
          icon={InfoIcon}
          size={20}
          label={label}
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
