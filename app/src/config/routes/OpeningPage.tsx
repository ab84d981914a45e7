import { useNavigation } from "react-router";
import { KsLinearProgress } from "@/config/themes";
import styles from "./OpeningPage.module.css";

/** Shows that a page is on its way while its parts are still coming over a slow network. */
export const OpeningPage = () =>
  useNavigation().state === "loading" && (
    <div className={styles.line}>
      <KsLinearProgress />
    </div>
  );
