/*
 * Shows one metric with its unit and, where the widget may send, a button that sends 0 to start it
 * afresh. The figure comes from the live reading, not from the command, so a press changes it only
 * when a new reading arrives.
 */
import ResetIcon from "~icons/material-symbols/restart-alt-rounded";
import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import { maySend, useCommand } from "../../live/useCommand";
import { designAgrees } from "../../live/useFlip";
import { useReadingAs } from "../../live/useReading";
import { fmtMetric } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { AppFigure } from "../kit/AppFigure";
import type { TileProps } from "../TileProps";
import styles from "./Display.module.css";

export const Counter = ({ widget, live, control }: TileProps) => {
  const text = useReadingAs(live, widget.bind.key, (reading) => fmtMetric(widget, reading?.value));
  // Not a stop, which would be sent again and lose what has been counted since.
  const { run, state, isBusy } = useCommand<void>(
    widget,
    () => ({ value: 0 }),
    () => designAgrees(widget),
  );
  // The first check treats an undefined control as true, so the button can stand there before that
  // is known; its own checks take control as it is. aria-disabled doesn't stop clicks, so the
  // handler tests again, and it also ignores a press while a command is busy.
  return (
    <span className={`${styles.centred} ${styles.withReset}`}>
      <AppFigure text={text} unit={appUnitOf(widget)} align="center" />
      {maySend(widget, control !== false) && (
        <button
          type="button"
          className={styles.reset}
          aria-busy={isBusy}
          aria-disabled={!maySend(widget, control)}
          onClick={() => void (isBusy || !maySend(widget, control) || run())}
        >
          <ResetIcon />
          <span>
            {S.avReset}
            <OutputState state={state} />
          </span>
        </button>
      )}
    </span>
  );
};
