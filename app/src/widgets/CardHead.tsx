import type { ReactNode } from "react";
import type { Icon } from "@/config/themes";
import styles from "./CardHead.module.css";

interface Props {
  icon: Icon;
  /** Of the icon. */
  color?: string;
  title: string;
  as?: "h2" | "h3";
  /** At the end of the line. */
  children?: ReactNode;
}

/** The first line of a card. */
export const CardHead = ({
  icon: Icon,
  color = "var(--ks-text-lo)",
  title,
  as: Title = "h2",
  children,
}: Props) => (
  <div className={styles.head}>
    <Title>
      <Icon style={{ color }} />
      <bdi>{title}</bdi>
    </Title>
    {children}
  </div>
);
