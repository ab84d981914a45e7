import { CubeMark } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./BrandLogo.module.css";

/** The brand's cube over its name. */
export const BrandLogo = () => (
  <div className={styles.logo}>
    <svg viewBox="0 0 48 48" role="img" aria-label={S.rstLogo}>
      <CubeMark />
    </svg>
    <span aria-hidden>KESTRIN</span>
  </div>
);
