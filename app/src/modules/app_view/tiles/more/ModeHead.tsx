import type { ReactNode } from "react";
import type { Icon } from "@/config/themes";
import type { AppWidget } from "../../design/AppWidget";
import { chosenIcon } from "../../values/tileIcons";
import { appLabelOf } from "../../values/words";
import { AppDeviceIcon } from "../kit/AppDeviceIcon";
import styles from "./Mode.module.css";

interface Props {
  widget: AppWidget;
  icon?: Icon;
  /** At the end of the line. */
  children?: ReactNode;
}

export const ModeHead = ({ widget, icon, children }: Props) => (
  <span className={styles.head}>
    {icon && <AppDeviceIcon icon={chosenIcon(widget) ?? icon} size={36} />}
    <span className={styles.name}>
      <bdi>{appLabelOf(widget)}</bdi>
    </span>
    {children}
  </span>
);
