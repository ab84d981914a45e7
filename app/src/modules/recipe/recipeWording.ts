/*
 * Turns the steps of a recipe and its running batches into short lines of text, and gives a batch
 * its colour. Both batch functions look the status up in one table, so a status added there gets
 * its name and colour together.
 */
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import type { Batch, Step } from "./RecipeApi";

const holdLabel = ({ holdType, holdSeconds, conditionText }: Step) => {
  if (holdType === "duration") return S.rcpWaitFor(S.auDurS(holdSeconds));
  if (holdType !== "condition") return S.rcpContinue;
  return conditionText ? S.rcpWaitUntil(conditionText) : S.rcpWaitCondition;
};

/** 2 actions · then wait 90 s */
export const stepLine = (step: Step): string => `${S.difActions(step.actionCount)} · ${holdLabel(step)}`;

/**
 * The names are functions, so a text is read from `S` when a line is built, not when this module
 * loads.
 */
const statuses = new Map<string, { name: () => string; color: string }>([
  ["running", { name: () => S.rcpRunning, color: palette.accent }],
  ["held", { name: () => S.rcpHeld, color: palette.warning }],
  ["completed", { name: () => S.rcpCompleted, color: palette.success }],
  ["aborted", { name: () => S.rcpAborted, color: palette.danger }],
  ["failed", { name: () => S.rcpFailed, color: palette.danger }],
]);

/**
 * A status that isn't in the table gets the danger colour, while `batchLine` shows it word for
 * word.
 */
export const batchColor = ({ status }: Batch): string => statuses.get(status)?.color ?? palette.danger;

/** Step 2 · on hold */
export const batchLine = ({ currentStep, status }: Batch): string =>
  `${currentStep < 0 ? S.rcpStarting : S.rcpStepN(currentStep + 1)} · ${statuses.get(status)?.name() ?? status}`;
