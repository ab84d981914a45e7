import type { CSSProperties } from "react";
import { Ks, type Icon } from "@/config/themes";
import styles from "./AppRoundButton.module.css";

interface Props {
  icon: Icon;
  tooltip: string;
  /** Without it, the tile's tint. */
  color?: string;
  /** Without it the button is dimmed. It keeps the focus, which a command under way must not take from it. */
  onTap?: (() => void) | undefined;
}

export const AppRoundButton = ({ icon: Glyph, tooltip, color, onTap }: Props) => (
  <button
    type="button"
    className={styles.button}
    style={color ? ({ "--tint": color, "--tile-ink": Ks.ink(color) } as CSSProperties) : undefined}
    title={tooltip}
    aria-label={tooltip}
    aria-disabled={!onTap}
    onClick={onTap}
  >
    <Glyph aria-hidden />
  </button>
);
