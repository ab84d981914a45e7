import type { ComponentProps } from "react";
import { KsIconButton } from "@/config/themes";
import styles from "./OverButton.module.css";

type Props = ComponentProps<typeof KsIconButton> & {
  /** A card's colours, for a map. Over a picture it is dark. */
  raised?: boolean;
};

/** A button over a picture or a map. It is smaller than its touch target, to cover less of it. */
export const OverButton = ({ raised, className = "", ...rest }: Props) => (
  <KsIconButton size={20} className={`${styles.over} ${className}`} data-raised={raised} {...rest} />
);
