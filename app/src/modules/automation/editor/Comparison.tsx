import type { ReactNode } from "react";
import { KsSelect, KsTextField } from "@/config/themes";
import { numberDoubt, numberProblem } from "@/config/themes/fields/numberProblem";
import { S } from "@/generated/S";
import styles from "./editor.module.css";

const comparisons = [">", ">=", "<", "<=", "==", "!="];

interface Props {
  /** The field for what is compared. */
  children: ReactNode;
  op: string;
  value: string;
  onChange: (change: { op: string } | { value: string }) => void;
  /** A trigger may also wait for any new value. */
  ofTrigger?: boolean;
}

/** No reading compares as above "30 °C" with its unit, so the automation would never run. */
const problemOf = (op: string, value: string) =>
  /[<>]/.test(op) ? numberProblem(value, { needed: true }) : numberDoubt(value);

/** "temperature > 30" */
export const Comparison = ({ children, op, value, onChange, ofTrigger = false }: Props) => (
  <div className={styles.comparison}>
    {children}
    <KsSelect
      label={S.aeComparison}
      options={[...comparisons, ...(ofTrigger ? ["changed"] : [])].map((one) => ({
        value: one,
        label: one,
      }))}
      value={op}
      onChange={(picked) => onChange({ op: picked })}
    />
    {!(ofTrigger && op === "changed") && (
      <KsTextField
        label={S.aeValue}
        value={value}
        error={numberDoubt(value)}
        problem={problemOf(op, value)}
        onChange={(typed) => onChange({ value: typed })}
      />
    )}
  </div>
);
