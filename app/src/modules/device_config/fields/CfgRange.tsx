import ArrowIcon from "~icons/material-symbols/arrow-right-alt-rounded";
import { S } from "@/generated/S";
import styles from "./CfgRange.module.css";
import { CfgNumber } from "./fields";
import type { Settings } from "./Settings";

interface Props {
  of: Settings;
  label: string;
  /** The keys of its two ends. */
  from: string;
  to: string;
  /** A word in place of the arrow. */
  between?: string;
}

/** Two decimal numbers on one line. */
export const CfgRange = ({ of, label, from, to, between }: Props) => (
  <div className={styles.range}>
    <span aria-hidden>{label}</span>
    <CfgNumber of={of} name={from} label={S.cfgLowEnd(label)} decimal />
    <span aria-hidden>{between ?? <ArrowIcon />}</span>
    <CfgNumber of={of} name={to} label={S.cfgHighEnd(label)} decimal />
  </div>
);
