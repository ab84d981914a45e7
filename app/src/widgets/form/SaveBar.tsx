import type { ComponentProps } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { KsFormProblem, KsGradientButton } from "@/config/themes";
import { markPage } from "@/utils/markPage";
import styles from "./SaveBar.module.css";

type Props = ComponentProps<typeof KsGradientButton> & { problem: string | undefined };

const underSave = markPage(styles.underSave!);

/** The button of a page that is a form, at the bottom edge, under what kept it from saving. Put it last. */
export const SaveBar = ({ problem, ...button }: Props) => (
  <div ref={underSave} className={styles.room} data-problem={problem ? "" : undefined}>
    <div className={styles.bar}>
      <KsFormProblem text={problem} />
      <KsGradientButton icon={CheckIcon} {...button} />
    </div>
  </div>
);
