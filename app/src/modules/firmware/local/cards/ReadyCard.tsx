/*
 * Compares the chosen image with what the device reported and lets the user start the
 * installation. The warnings from that comparison decide whether a checkbox appears, and while it
 * is unticked the install button gets no handler. The caller holds the tick, the step and the
 * image, so this card derives what it shows from its props alone. Without a status there is
 * nothing to compare with, and the card offers another try instead.
 */
import { useMemo } from "react";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import {
  Ks,
  KsButton,
  KsCheckbox,
  KsFormProblem,
  KsGradientButton,
  KsNote,
  KsSpinner,
} from "@/config/themes";
import { S } from "@/generated/S";
import { updateWarnings } from "../../image/updateWarnings";
import type { StepOf } from "../LocalUpdate";
import { warningText } from "../updateWording";
import type { ChosenImage } from "../useImageChoice";
import styles from "./cards.module.css";
import { StepCard } from "./StepCard";

interface Props {
  /** The device's name, shown when it doesn't report its board. */
  name: string;
  step: StepOf<"ready">;
  chosen: ChosenImage;
  /**
   * It matters just while there are warnings: with none, the button works without it.
   */
  isRiskTaken: boolean;
  onRiskTaken: (isTaken: boolean) => void;
  onInstall: () => void;
  onTryAgain: () => void;
}

export function ReadyCard({
  name,
  step,
  chosen: { image, bytes },
  isRiskTaken,
  onRiskTaken,
  onInstall,
  onTryAgain,
}: Props) {
  const { status, ota, problem } = step;
  // It searches megabytes for the name of the board.
  const warnings = useMemo(() => {
    // An empty list here means that nothing was compared, not that the image fits. That is why the
    // button below asks for a status as well.
    if (!status) return [];
    // A device whose OTA state couldn't be read is treated as unlocked.
    const device = { board: status.board, running: status.fw, locked: ota?.locked ?? false };
    return updateWarnings(image, bytes, device).map((one) =>
      warningText(one, image, status, ota?.lockReason),
    );
  }, [image, bytes, status, ota]);

  // This return has to stay below useMemo, because React needs the same hooks in the same order on
  // each render.
  if (step.busy)
    return (
      <StepCard title={S.lupCheck}>
        <div className={styles.waiting}>
          <KsSpinner size={32} label={S.ksLoading} />
        </div>
      </StepCard>
    );

  return (
    <StepCard title={S.lupCheck}>
      {!status && (
        <>
          <KsFormProblem text={S.lupUnreachable} />
          <KsButton look="outlined" onClick={onTryAgain}>
            {S.tryAgain}
          </KsButton>
        </>
      )}
      <div>
        {status && <p className={styles.aside}>{S.lupRunning(status.fw, status.board || name)}</p>}
        <p className={styles.headline}>{S.lupWillInstall(image.version)}</p>
      </div>
      {warnings.map((warning) => (
        <KsNote key={warning} boxed icon={WarningIcon} color={Ks.palette.warning} text={warning} />
      ))}
      {warnings.length > 0 && <KsCheckbox label={S.lupAnyway} checked={isRiskTaken} onChange={onRiskTaken} />}
      <KsFormProblem text={problem} />
      <KsGradientButton
        label={S.lupInstall(image.version)}
        icon={UpdateIcon}
        onPressed={status && (warnings.length === 0 || isRiskTaken) ? onInstall : undefined}
      />
      <KsNote text={S.lupKeepClose} />
    </StepCard>
  );
}
