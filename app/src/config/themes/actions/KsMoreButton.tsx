import type { AriaAttributes } from "react";
import MoreIcon from "~icons/material-symbols/more-vert";
import { S } from "@/generated/S";
import type { Icon } from "../surfaces/KsIconChip";
import { KsIconButton } from "./KsIconButton";
import styles from "./KsMoreButton.module.css";

interface Props extends AriaAttributes {
  onPressed: () => void;
  icon?: Icon;
  label?: string;
  /** What was chosen there is under way: it spins. */
  busy?: boolean;
}

/** Further options of a row or card. */
export const KsMoreButton = ({ onPressed, icon = MoreIcon, label = S.a11yMore, ...rest }: Props) => (
  <KsIconButton {...rest} icon={icon} label={label} size={20} className={styles.more} onClick={onPressed} />
);
