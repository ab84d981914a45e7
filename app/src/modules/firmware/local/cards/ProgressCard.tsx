/*
 * Shows an update that is under way or over. A plain function turns the step into an icon, a
 * colour and a text, and the card puts these above a progress bar while the update runs, or above
 * buttons once the step is finished. It keeps no state of its own: the caller passes a new step
 * for each change and decides what trying again does.
 */
import DoneIcon from "~icons/material-symbols/check-circle-rounded";
import FailedIcon from "~icons/material-symbols/error-outline-rounded";
import RestartIcon from "~icons/material-symbols/restart-alt-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import { Ks, KsButton, KsCard, KsIconChip, KsLinearProgress, KsNote, useBack } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import type { StepOf } from "../LocalUpdate";
import styles from "./cards.module.css";

type Step = StepOf<"sending" | "restarting" | "finished">;

const lookOf = (step: Step) => {
  if (step.name === "sending") {
    // A fraction rather than a percentage: 0.426 becomes 43 in the text, while the bar gets the
    // unrounded value.
    const { progress } = step;
    // A phone reports no progress, and "0%" until the end would look stuck.
    const text = progress === undefined ? S.pnSending : S.lupSending(Math.round(progress * 100));
    return { icon: UpdateIcon, text };
  }
  if (step.name === "restarting") return { icon: RestartIcon, text: S.lupRestarting };
  // Both endings bring their own message in the step, so success changes just the icon and the
  // colour here.
  return step.succeeded
    ? { icon: DoneIcon, color: Ks.palette.success, text: step.message }
    : { icon: FailedIcon, color: Ks.palette.warning, text: step.message };
};

export function ProgressCard({ step, onTryAgain }: { step: Step; onTryAgain: () => void }) {
  // Where useBack offers no way back, the home page replaces this history entry, so that going
  // back later doesn't return to the finished update.
  const leave = useBack() ?? (() => navigateTo("/home", { replace: true }));
  const { icon, color, text } = lookOf(step);
  return (
    <KsCard padding={24}>
      <div className={styles.progress}>
        <KsIconChip icon={icon} color={color} size={64} />
        {/* A screen reader would read out every percent. */}
        <output className={styles.headline} aria-live={step.name === "sending" ? "off" : "polite"}>
          {text}
        </output>
        {step.name === "finished" ? (
          <div className={styles.buttons}>
            {!step.succeeded && (
              <KsButton look="text" onClick={onTryAgain}>
                {S.tryAgain}
              </KsButton>
            )}
            <KsButton onClick={leave}>{S.done}</KsButton>
          </div>
        ) : (
          <div className={styles.lines}>
            <KsLinearProgress
              label={S.lupTitle}
              value={step.name === "sending" ? step.progress : undefined}
            />
            <KsNote text={S.lupKeepClose} />
          </div>
        )}
      </div>
    </KsCard>
  );
}
