/*
 * Draws the head of a tile: the widget's label, after a device icon if the caller passes one. The
 * icon that chosenIcon finds replaces the caller's, but without a caller's icon none is drawn.
 */
import type { Icon } from "@/config/themes";
import type { AppWidget } from "../../design/AppWidget";
import { chosenIcon } from "../../values/tileIcons";
import { appLabelOf } from "../../values/words";
import { AppDeviceIcon } from "../kit/AppDeviceIcon";
import { TileName } from "../kit/TileName";
import styles from "./Mode.module.css";

interface Props {
  widget: AppWidget;
  icon?: Icon;
  className?: string | undefined;
}

export const ModeHead = ({ widget, icon, className = "" }: Props) => (
  <span className={`${styles.head} ${className}`}>
    {icon && <AppDeviceIcon icon={chosenIcon(widget) ?? icon} size={36} />}
    <span className={styles.name}>
      <TileName text={appLabelOf(widget)} />
    </span>
  </span>
);
