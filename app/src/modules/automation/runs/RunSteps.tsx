/* oxlint-disable react/no-array-index-key -- steps and checks have nothing but their place */
import FailedIcon from "~icons/material-symbols/cancel-rounded";
import DoneIcon from "~icons/material-symbols/check-circle-rounded";
import PassedIcon from "~icons/material-symbols/check-rounded";
import NotPassedIcon from "~icons/material-symbols/close-rounded";
import WaitingIcon from "~icons/material-symbols/hourglass-top-rounded";
import MarkerIcon from "~icons/material-symbols/radio-button-checked";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsButton, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { AutomationRun, RunStep } from "./AutomationRun";
import styles from "./RunSteps.module.css";
import { checkWords, stepWords } from "./stepWording";
import { useStopRun } from "./useRun";
import { useRunNames } from "./useRunNames";

interface Props {
  automationId: string;
  /**
   * Has to be the run from `fetchRun`. One from the list has an empty trace and would read as a
   * run without steps.
   */
  run: AutomationRun;
}

/** What a run did, step by step, and the button that stops one that is still going. */
export function RunSteps({ automationId, run }: Props) {
  // The row's own names were looked up for the list, whose runs have no steps. This call passes
  // the whole run, with the steps that `stepWords` has to word.
  const names = useRunNames(run);
  // Called for finished runs too, because hooks must run on every render; only the button depends
  // on whether the run is live.
  const stop = useStopRun(automationId, run.id);
  return (
    <>
      {run.trace.length === 0 ? (
        <p className={styles.none}>{S.rhNoSteps}</p>
      ) : (
        <ol>
          {run.trace.map((step, place) => (
            <li key={place} className={styles.step}>
              <StepMark step={step} />
              <div className={styles.texts}>
                <bdi>{stepWords(step, names, run.input)}</bdi>
                {step.checks.map((check, at) => (
                  <p key={at} className={styles.check} data-failed={!check.ok || undefined}>
                    <Outcome ok={check.ok} icon={check.ok ? PassedIcon : NotPassedIcon} />
                    <bdi>{checkWords(check)}</bdi>
                  </p>
                ))}
              </div>
              <bdi className={styles.time}>{dateText(step.at, "seconds24")}</bdi>
            </li>
          ))}
        </ol>
      )}
      {AutomationRun.live(run) && (
        <KsButton look="outlined" danger icon={StopIcon} busy={stop.isBusy()} onClick={() => void stop.run()}>
          {S.rhStop}
        </KsButton>
      )}
    </>
  );
}

/**
 * `RunSteps` may use the constants below it because it reads them when it renders, after the
 * module has been evaluated.
 */
const StepMark = ({ step }: { step: RunStep }) => {
  // Must come before the look at `ok`, which is false wherever the backend sent none: a bare
  // "trigger" step would otherwise get the red cross of a failure.
  if (RunStep.neutral(step)) return <MarkerIcon className={styles.neutral} />;
  // A step that still waits may have no `ok` yet, so it too has to be caught before the outcome.
  if (step.note === "waiting")
    return <Mark icon={WaitingIcon} color={Ks.palette.accent} label={S.rhStatusWaiting} />;
  return <Outcome ok={step.ok} icon={step.ok ? DoneIcon : FailedIcon} />;
};

/**
 * Colour and label both follow `ok`, while the caller picks the icon: circled for a step, plain
 * for a check. The two must agree.
 */
const Outcome = ({ ok, icon }: { ok: boolean; icon: Icon }) => (
  <Mark
    icon={icon}
    color={ok ? Ks.palette.success : Ks.palette.danger}
    label={ok ? S.rhStatusOk : S.rhStatusFailed}
  />
);

/**
 * The label is the icon's only text, so without it a screen reader couldn't tell success from
 * failure.
 */
const Mark = ({ icon: Icon, color, label }: { icon: Icon; color: string; label: string }) => (
  <Icon aria-label={label} style={{ color: Ks.ink(color) }} />
);
