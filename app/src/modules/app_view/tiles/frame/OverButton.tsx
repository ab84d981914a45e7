import type { ComponentProps } from "react";
import { KsIconButton } from "@/config/themes";
import styles from "./OverButton.module.css";

type Props = ComponentProps<typeof KsIconButton> & {
  /** A card's colours, for a map. Over a picture it is dark. */
  raised?: boolean;
};

/** A button that lies over a picture or a map. It covers less of it than a finger can hit. */
export const OverButton = ({ raised, className = "", ...rest }: Props) => (
  <KsIconButton size={20} className={`${styles.over} ${className}`} data-raised={raised} {...rest} />
);
