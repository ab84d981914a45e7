import type { ComponentProps } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsFormProblem, KsGradientButton } from "@/config/themes";
import styles from "./SaveBar.module.css";

type Props = ComponentProps<typeof KsGradientButton> & { problem: string | undefined };

/** The button of a page that is a form, at the bottom edge, under what kept it from saving. Put it last. */
export const SaveBar = ({ problem, ...button }: Props) => (
  <div className={styles.room} data-problem={problem ? "" : undefined}>
    <div className={styles.bar}>
      <KsFormProblem text={problem} />
      <KsGradientButton icon={CheckIcon} {...button} />
    </div>
  </div>
);
