/*
 * Shows a setpoint on a dial and steps it up or down with two buttons. The live reading becomes a
 * level, its share of the range sets both the dial and the tint, and useSteps turns presses into
 * levels that are converted back by sentLevel before go gets them. The measured value is read
 * separately and is only displayed.
 */
import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { readingKey } from "../../design/AppBinding";
import { useReadingAs } from "../../live/useReading";
import { numberOrNull } from "../../values/numbers";
import { sentLevel, shownLevel } from "../../values/shownLevel";
import { AppDial } from "../kit/AppDial";
import { AppFigure } from "../kit/AppFigure";
import { levelText, shareOf, statedLevels } from "../kit/levels";
import { StepButton } from "../kit/StepButton";
import { TileLabel } from "../kit/TileLabel";
import { useSteps } from "../kit/useSteps";
import type { ModeProps } from "./Mode";
import styles from "./ThermostatControl.module.css";

const standard = { min: 10, max: 30, step: 0.5 };

/**
 * The tint runs through these in two halves: a share of 0.25 mixes cold and mild with weight 0.5,
 * and 0.75 mixes mild and hot with weight 0.5.
 */
const [cold, mild, hot] = ["#38bdf8", Ks.palette.warning, "#ef4444"];

const warmthOf = (share: number) =>
  share < 0.5 ? Ks.mix(cold, mild, 2 * share) : Ks.mix(mild, hot, 2 * share - 1);

/** A setpoint on a dial that turns from blue to red, with what is measured now under it. */
export const ThermostatControl = ({ widget, live, go }: ModeProps) => {
  const { bind, opts } = widget;
  // A max below its min is lifted to it, so 25 and 20 become 25 and 25.
  const stated = statedLevels(widget, standard);
  // A design may pin the setpoint, with the same number at both ends.
  const levels = { ...stated, max: Math.max(stated.min, stated.max) };
  const unit = read.text(opts["unit"]) ?? "°";
  // The measurement may come from another device than the one that is controlled; without one
  // named, it is the same device.
  const measuredKey = readingKey(
    read.text(opts["currentDeviceId"]) ?? bind.deviceId,
    read.text(opts["currentChannel"]),
  );
  const measured = useReadingAs(live, measuredKey, (reading) => numberOrNull(reading?.value));
  const value = useReadingAs(live, bind.key, (reading) => shownLevel(widget, reading?.value));
  // Without a known value the dial rests at its lower end, while the figure shows the text for
  // unknown instead of a number.
  const share = shareOf(levels, value ?? levels.min);
  const color = warmthOf(share);
  const { step, unknown } = useSteps(widget, live, { levels, start: levels.min }, (level) =>
    go?.({ value: sentLevel(widget, level) }),
  );
  // Without go, onStep is undefined and the buttons have nothing to call.
  const steps = { levels, value, onStep: go && step };

  return (
    <div
      className={styles.thermostat}
      style={{ "--tint": color, "--tile-ink": Ks.ink(color) } as CSSProperties}
    >
      <TileLabel widget={widget} />
      <AppDial value={share} sweep={190} childY={0.8} className={styles.dial}>
        <AppFigure text={value === undefined ? unknown : levelText(value)} unit={unit} />
        {measured !== undefined && (
          <span className={styles.now}>{S.avNowAt(levelText(measured) + unit)}</span>
        )}
      </AppDial>
      <div className={styles.buttons}>
        <StepButton direction={-1} {...steps} />
        <StepButton direction={1} {...steps} />
      </div>
    </div>
  );
};
