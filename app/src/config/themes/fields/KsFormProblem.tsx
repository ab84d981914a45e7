import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import { isolated } from "../isolated";
import styles from "./KsForm.module.css";

/** Why the form as a whole was refused. Stands above its button, and is read out when it appears. */
export const KsFormProblem = ({ text }: { text: string | undefined }) =>
  text && (
    <p role="alert" className={styles.problem}>
      <ErrorIcon />
      <span>{isolated(text)}</span>
    </p>
  );
