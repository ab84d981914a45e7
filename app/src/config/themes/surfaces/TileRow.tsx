/*
 * Lays out a row: a leading part, the title above its subtitle, and a trailing part. It is built
 * of spans because `KsListTile` puts it into a `KsPressable`, which can be a button.
 */
import type { ReactNode } from "react";
import { isolated } from "../isolated";
import styles from "./TileRow.module.css";

export interface TileParts {
  title: ReactNode;
  subtitle?: ReactNode;
  /** At the start of the row: an icon chip, a picture. */
  leading?: ReactNode;
  /**
   * False becomes undefined below, as React would otherwise write `data-dense="false"`, which a
   * `[data-dense]` selector still matches.
   */
  dense?: boolean | undefined;
}

interface Props extends TileParts {
  trailing?: ReactNode;
  titleId?: string | undefined;
  subtitleId?: string | undefined;
}

export const TileRow = ({ title, subtitle, leading, trailing, dense, titleId, subtitleId }: Props) => (
  <span className={styles.row} data-dense={dense || undefined}>
    {leading && (
      <span className={styles.leading} data-leading>
        {leading}
      </span>
    )}
    <span className={styles.text}>
      <span className={styles.title} id={titleId}>
        {isolated(title)}
      </span>
      {subtitle && (
        <span className={styles.subtitle} id={subtitleId}>
          {isolated(subtitle)}
        </span>
      )}
    </span>
    {trailing && <span className={styles.trailing}>{isolated(trailing)}</span>}
  </span>
);
