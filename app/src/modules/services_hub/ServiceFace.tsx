/*
 * Draws the icon and title of a service without any behaviour, so that plain tiles and movable
 * ones share the same content.
 */
import { KsIconChip, KsWholeWords } from "@/config/themes";
import type { ServiceEntry } from "./serviceEntries";
import styles from "./ServicesHubPage.module.css";

export const ServiceFace = ({ entry: { icon, color, title } }: { entry: ServiceEntry }) => (
  <span className={styles.face}>
    <KsIconChip icon={icon} color={color} />
    <span className={styles.title}>
      <KsWholeWords text={title} />
    </span>
  </span>
);
