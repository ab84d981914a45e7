import MetIcon from "~icons/material-symbols/check-circle-rounded";
import OpenIcon from "~icons/material-symbols/circle-outline";
import { Ks } from "@/config/themes";
import type { PasswordCheck } from "@/core/auth/passwordRules";
import { S } from "@/generated/S";
import styles from "./PasswordChecklist.module.css";

/** The server's rules, ticked off while people type. */
export const PasswordChecklist = ({ checks }: { checks: readonly PasswordCheck[] }) => (
  <div className={styles.checklist}>
    <p>{S.pwRulesTitle}</p>
    <ul>
      {checks.map(({ rule, isMet }) => (
        <li key={rule} style={{ color: isMet ? Ks.ink(Ks.palette.success) : undefined }}>
          {isMet ? <MetIcon aria-label={S.done} /> : <OpenIcon />}
          {rule}
        </li>
      ))}
    </ul>
  </div>
);
