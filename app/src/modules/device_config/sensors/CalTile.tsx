import DownIcon from "~icons/material-symbols/keyboard-arrow-down-rounded";
import { S } from "@/generated/S";
import { CfgRange } from "../fields/CfgRange";
import type { Settings } from "../fields/Settings";
import styles from "./CalTile.module.css";

/** Two raw readings and the real values that they stand for. Most sensors need none, so it is folded away. */
export const CalTile = ({ slot }: { slot: Settings }) => (
  // Opens for an invalid field, which keeps the page from saving.
  <details className={styles.tile} onInvalidCapture={(event) => (event.currentTarget.open = true)}>
    <summary>
      {S.dseCal}
      <DownIcon />
    </summary>
    <CfgRange of={slot} label={S.dseRaw} from="min_raw" to="max_raw" />
    <CfgRange of={slot} label={S.dseScaled} from="min_scaled" to="max_scaled" />
  </details>
);
