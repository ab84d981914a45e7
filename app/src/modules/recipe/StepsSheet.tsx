import CloseIcon from "~icons/material-symbols/close-rounded";
import { Ks, KsIconButton, KsSheet, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import type { Recipe } from "./RecipeApi";
import { stepLine } from "./recipeWording";
import styles from "./StepsSheet.module.css";

export const showSteps = ({ name = S.rcpRecipe, description, steps }: Recipe) =>
  openLayer((layer) => (
    <KsSheet
      {...modalOf(layer)}
      title={name}
      subtitle={S.rcpSteps(steps.length)}
      trailing={<KsIconButton icon={CloseIcon} label={S.close} onClick={() => layer.close()} />}
    >
      {description && <p className={styles.text}>{description}</p>}
      {steps.length === 0 && <p className={styles.text}>{S.rcpNoSteps}</p>}
      <ol className={styles.steps}>
        {steps.map((step) => (
          <li key={step.number}>
            <span className={styles.number} style={{ color: Ks.ink(Ks.palette.violet) }}>
              {step.number}
            </span>
            <bdi className={styles.name}>{step.name ?? S.rcpStep}</bdi>
            <bdi className={styles.line}>{stepLine(step)}</bdi>
          </li>
        ))}
      </ol>
    </KsSheet>
  ));
