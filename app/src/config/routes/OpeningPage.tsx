import { useEffect, useState } from "react";
import { useNavigation } from "react-router";
import { KsLinearProgress } from "@/config/themes";
import styles from "./OpeningPage.module.css";

/** Shows that a page is on its way while its parts are still coming over a slow network. */
export const OpeningPage = () => useNavigation().state === "loading" && <LateLine />;

/** A page that opens at once needs no announcement, and even a hidden one would render the old page again. */
const LateLine = () => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), 400);
    return () => clearTimeout(timer);
  }, []);
  return (
    isLate && (
      <div className={styles.line}>
        <KsLinearProgress />
      </div>
    )
  );
};
