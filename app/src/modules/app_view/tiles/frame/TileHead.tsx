import type { ComponentProps, CSSProperties, ReactNode } from "react";
import { KsIconButton, type Icon } from "@/config/themes";
import { TileName } from "../kit/TileName";
import styles from "./TileHead.module.css";

interface Props {
  title: string | undefined;
  icon?: Icon | undefined;
  /** Of the icon. */
  color?: string | undefined;
  /** The colour of a dot before the title. */
  dot?: string | undefined;
  /** Notes and buttons. They move under the title where both don't fit. */
  children?: ReactNode;
}

/** The first line of a tile that holds more than a figure. It is as high with buttons as without. */
export const TileHead = ({ title, icon: Icon, color, dot, children }: Props) => (
  <div className={styles.head}>
    <div className={styles.title}>
      {Icon && <Icon color={color} />}
      {dot && <span className={styles.dot} style={{ "--dot": dot } as CSSProperties} />}
      <span className={styles.name}>
        <TileName text={title} />
      </span>
    </div>
    <div className={styles.extras}>{children}</div>
  </div>
);

/** A small button of a head or a row. With `aria-pressed` it shows that it is on. */
export const TileButton = (props: Omit<ComponentProps<typeof KsIconButton>, "className">) => (
  <KsIconButton size={18} {...props} className={styles.button} />
);

/** A short message in place of missing content. */
export const TileSay = ({ icon: Icon, children }: { icon?: Icon; children: ReactNode }) => (
  <p className={styles.say}>
    {Icon && <Icon />}
    {children}
  </p>
);
