/*
 * Opens a sheet with the description of a recipe and its numbered steps.
 */
import { Ks, KsSheet, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { CloseButton } from "@/widgets/CloseButton";
import type { Recipe } from "./RecipeApi";
import { stepLine } from "./recipeWording";
import styles from "./StepsSheet.module.css";

/**
 * The shown number is also the list key, which works because `RecipeApi` numbers the steps by
 * place, from 1. `bdi` keeps a name in a right-to-left script from disturbing the text around it.
 * A recipe without steps gets a note above the empty list.
 */
export const showSteps = ({ name = S.rcpRecipe, description, steps }: Recipe) =>
  openLayer((layer) => (
    <KsSheet
      {...modalOf(layer)}
      title={name}
      subtitle={S.rcpSteps(steps.length)}
      trailing={<CloseButton layer={layer} />}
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
