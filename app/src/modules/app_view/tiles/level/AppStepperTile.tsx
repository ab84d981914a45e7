/*
 * Shows a number between two step buttons and, for a setpoint, lets it be typed as well. Steps go
 * through `useSteps`, which works out the new level and calls `set`; typed numbers go through
 * `askForLevel`. Both end in the same level command. Two scales are in play: the reading as the
 * device reports it, which is formatted for display, and the level that people step and type, with
 * `shownLevel` and `sentLevel` leading from one to the other.
 */
import { say } from "@/config/themes";
import { numberKeys, numberProblem } from "@/config/themes/fields/numberProblem";
import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import { typedNumber } from "@/utils/typedNumber";
import { promptText } from "@/widgets/form/promptText";
import type { AppWidget } from "../../design/AppWidget";
import { maySend } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { appColor } from "../../values/colors";
import { fmtMetric } from "../../values/formats";
import { numberOrNull } from "../../values/numbers";
import { sentLevel, shownLevel } from "../../values/shownLevel";
import { appUnitOf } from "../../values/units";
import { appNameOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { AppFigure } from "../kit/AppFigure";
import { levelsOf, within, type Levels } from "../kit/levels";
import { StepButton } from "../kit/StepButton";
import { TileLabel } from "../kit/TileLabel";
import { useSteps } from "../kit/useSteps";
import type { TileProps } from "../TileProps";
import styles from "./AppStepperTile.module.css";
import { useLevelCommand } from "./useLevelCommand";

const unbounded = { min: -Infinity, max: Infinity, step: 1 };
const percent = { min: 0, max: 100, step: 1 };

/**
 * Used for setpoints only, so the infinite ends of `unbounded` don't get into the text.
 */
const rangeHint = ({ min, max }: Levels) => S.avRangeHint(String(min), String(max));

/** Asks for a number, and limits it to the range. */
const askForLevel = async (widget: AppWidget, levels: Levels, now: number | undefined) => {
  const label = appNameOf(widget);
  const text = await promptText({
    // Never restored as a draft, because a level is meant for now.
    fleeting: true,
    title: S.avTypeValue(label),
    label,
    initial: String(now ?? ""),
    confirmLabel: S.avSend,
    check: (typed) => numberProblem(typed, { needed: true }),
    field: {
      inputMode: numberKeys(levels),
      dir: "ltr",
      counter: false,
      helper: rangeHint(levels),
      suffix: <bdi className={styles.unit}>{appUnitOf(widget)}</bdi>,
      onFocus: ({ target }) => target.select(),
    },
  });
  // A prompt closed without an answer is treated like empty text.
  const typed = typedNumber(text ?? "");
  // A number beyond the range isn't refused but moved to the nearest end: 130 in a range of 0 to
  // 100 becomes 100.
  return typed === undefined ? undefined : within(levels, typed);
};

/** A number between a minus and a plus. That of a setpoint has a range, and can also be typed. */
export const AppStepperTile = ({ widget, live, control, accent }: TileProps) => {
  const isSetpoint = widget.type === "setpoint";
  // The second argument differs because a plain stepper may count without end, while a setpoint
  // needs two ends for its hint and its limits.
  const levels = levelsOf(widget, isSetpoint ? percent : unbounded);
  const reported = useReadingAs(live, widget.bind.key, (reading) => numberOrNull(reading?.value));
  // Steps and the prompt start from this level; the figure below uses `reported`.
  const value = shownLevel(widget, reported);
  const { run, state, isShown } = useLevelCommand(widget);
  const isEnabled = maySend(widget, control);
  const set = (level: number) => {
    // `fmtMetric` is given the device's scale, as for the figure, so the level is converted first.
    // Otherwise the number said could differ from the one shown later.
    say([fmtMetric(widget, sentLevel(widget, level)), appUnitOf(widget)].join(" "));
    void run(level);
  };
  const type = async () => {
    const level = await askForLevel(widget, levels, value);
    // The prompt may stay open for long, so the level is dropped if the tile is no longer shown by
    // then.
    if (level !== undefined && isShown()) void run(level);
  };
  // `start` must be finite: a stepper's minimum can be -Infinity, and adding a step to that
  // changes nothing. It therefore begins at 0, so that a first plus with a step of 1 gives 1.
  const { step, unknown } = useSteps(widget, live, { levels, start: isSetpoint ? levels.min : 0 }, set);
  const steps = { levels, value, onStep: isEnabled ? step : undefined };
  // Without a reading, `unknown` gives "…" while the device is being asked and the usual
  // placeholder otherwise.
  const text = reported === undefined ? unknown : fmtMetric(widget, reported);
  const figure = <AppFigure text={text} unit={appUnitOf(widget)} align="center" />;

  // Only a setpoint's figure is a button. As `aria-disabled` leaves it clickable, the handler
  // checks `isEnabled` itself.
  return (
    <AppTile tint={appColor(widget.style.color) ?? accent ?? "#38bdf8"} className={styles.tile}>
      <TileLabel widget={widget}>
        <OutputState state={state} alone />
      </TileLabel>
      <span className={styles.row}>
        <StepButton direction={-1} {...steps} />
        {isSetpoint ? (
          <button
            type="button"
            className={styles.value}
            title={S.avTypeValue(appNameOf(widget))}
            aria-disabled={!isEnabled}
            onClick={() => isEnabled && void type()}
          >
            {figure}
          </button>
        ) : (
          <span className={styles.value}>{figure}</span>
        )}
        <StepButton direction={1} {...steps} />
      </span>
      <span className={styles.hint}>{isSetpoint && rangeHint(levels)}</span>
    </AppTile>
  );
};
