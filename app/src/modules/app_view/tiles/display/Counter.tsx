import ResetIcon from "~icons/material-symbols/restart-alt-rounded";
import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import { maySend } from "../../live/appFlip";
import { useCommand } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { fmtMetric } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { AppFigure } from "../kit/AppFigure";
import type { TileProps } from "../TileProps";
import styles from "./Display.module.css";

export const Counter = ({ widget, live, control }: TileProps) => {
  const text = useReadingAs(live, widget.bind.key, (reading) => fmtMetric(widget, reading?.value));
  const { state, set } = useCommand(widget, live);
  return (
    <span className={`${styles.centred} ${styles.withReset}`}>
      <AppFigure text={text} unit={appUnitOf(widget)} align="center" />
      {maySend(widget, control) && (
        <button
          type="button"
          className={styles.reset}
          aria-busy={state === "sent"}
          onClick={() => void set(0)}
        >
          <ResetIcon aria-hidden />
          <span>
            {S.avReset}
            <OutputState state={state} />
          </span>
        </button>
      )}
    </span>
  );
};
