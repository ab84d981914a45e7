import { S } from "@/generated/S";
import styles from "./BrandLogo.module.css";

/** The brand's cube over its name. */
export const BrandLogo = () => (
  <div className={styles.logo}>
    <svg viewBox="0 0 48 48" role="img" aria-label={S.rstLogo}>
      <path d="M24 4.6 39.6 13.6 24 22.6 8.4 13.6Z" opacity="0.55" />
      <path d="M7.4 16 22.6 24.8v17.4L7.4 33.4Z" />
      <path d="M40.6 16v17.4L25.4 42.2V24.8Z" opacity="0.78" />
    </svg>
    <span aria-hidden>KESTRIN</span>
  </div>
);
