import { createElement, type ReactNode } from "react";
import type { Icon } from "@/config/themes";
import { memo } from "@/utils/locale/memo";
import type { AppWidget } from "../../design/AppWidget";
import { chosenIcon } from "../../values/tileIcons";
import { appLabelOf } from "../../values/words";
import styles from "./TileLabel.module.css";
import { TileName } from "./TileName";

interface Props {
  widget: AppWidget;
  /** Left out in a narrow tile. */
  icon?: Icon;
  /** For a tile whose name matters more than its figure. */
  strong?: boolean;
  /** In a narrow tile the name may take two lines. */
  wraps?: boolean;
  /** At the end of the line. */
  children?: ReactNode;
}

export const TileLabel = memo(({ widget, icon, strong, wraps, children }: Props) => {
  const glyph = chosenIcon(widget) ?? icon;
  return (
    <span className={styles.line} data-strong={strong || undefined} data-wraps={wraps || undefined}>
      {glyph && createElement(glyph, { className: styles.icon, "aria-hidden": true })}
      <span className={styles.name}>
        <TileName text={appLabelOf(widget)} />
      </span>
      {children}
    </span>
  );
});
