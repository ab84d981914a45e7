/*
 * Shows a level as a bar that fills the tile and lets it be set by dragging or by keys.
 * `useLevelDrag` reports each move into `held`, which takes the place of the reported value until
 * the move ends. Then `held` is cleared and the last level is sent through `useLevelCommand`. The
 * outer element carries the slider's role, values and handlers, while the tile inside is only its
 * picture.
 */
import { useState } from "react";
import LightIcon from "~icons/material-symbols/light-mode-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import { Ks } from "@/config/themes";
import * as read from "@/utils/read";
import { OutputState } from "@/modules/device/OutputState";
import { maySend } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { appColor } from "../../values/colors";
import { noValue } from "../../values/formats";
import { shownLevel } from "../../values/shownLevel";
import { appNameOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { AppEased } from "../kit/AppEased";
import { AppFigure } from "../kit/AppFigure";
import { levelsOf, levelText, shareOf, stepped, within } from "../kit/levels";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import styles from "./AppDimmerTile.module.css";
import { useLevelCommand } from "./useLevelCommand";
import { useLevelDrag } from "./useLevelDrag";

const dimmer = { icon: LightIcon, color: "#f5a524", unit: "%" };
const knob = { icon: TuneIcon, color: Ks.palette.violet, unit: "" };

/** The whole tile is a bar that is dragged. The level goes out once, when the finger lifts. */
export const AppDimmerTile = ({ widget, live, control }: TileProps) => {
  const kind = widget.type === "knob" ? knob : dimmer;
  const levels = levelsOf(widget, { min: 0, max: 100, step: 1 });
  const unit = read.text(widget.opts["unit"]) ?? kind.unit;
  const { run, state } = useLevelCommand(widget);
  const reported = useReadingAs(live, widget.bind.key, (reading) => shownLevel(widget, reading?.value));
  // Undefined means that nobody is moving the level. Zero is a held level like any other, so this
  // is never tested for truthiness.
  const [held, setHeld] = useState<number>();
  const isHeld = held !== undefined;
  const value = within(levels, held ?? reported ?? levels.min);
  // The bar follows the finger smoothly, but the figure shows the stepped level, which is what
  // will be sent: with a step of 10 the bar can stand at 43 while the figure shows a multiple of
  // the step.
  const shown = isHeld ? stepped(levels, value) : value;
  // Without a report `value` falls back to the minimum, so the text has to tell "not known" apart
  // from a real minimum.
  const text = held === undefined && reported === undefined ? noValue : levelText(shown);
  const isEnabled = maySend(widget, control);
  // The fallback minimum must not pass for a known level. With undefined, a drag starts at the
  // finger, and the arrow keys do nothing until there is a value.
  const drag = useLevelDrag({
    levels,
    value: text === noValue ? undefined : value,
    onMove: setHeld,
    onEnd(last) {
      setHeld(undefined);
      // `last` is the raw position, so it is stepped here again. It is undefined when the move was
      // called off; then nothing is sent and the bar returns to the reported level.
      if (last !== undefined) void run(stepped(levels, last));
    },
  });

  // Written twice, so that the words change colour exactly where the fill passes them.
  const words = (
    <>
      <TileLabel widget={widget} icon={kind.icon} strong>
        <OutputState state={state} alone />
      </TileLabel>
      <AppFigure text={text} unit={unit} still={isHeld} />
    </>
  );
  // The tile is hidden from assistive technology because its words exist twice; the slider's label
  // and value text speak for it. Easing lasts 0 ms while held, or the bar would lag behind the
  // finger.
  return (
    <div
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- A range input jumps to the finger; this moves with it.
      role="slider"
      tabIndex={0}
      aria-label={appNameOf(widget)}
      aria-valuemin={levels.min}
      aria-valuemax={levels.max}
      aria-valuenow={shown}
      aria-valuetext={text === noValue ? text : `${text} ${unit}`.trim()}
      aria-disabled={!isEnabled}
      className={styles.slider}
      {...(isEnabled && drag)}
    >
      <AppTile tint={appColor(widget.style.color) ?? kind.color} aria-hidden>
        <AppEased value={shareOf(levels, value)} duration={isHeld ? 0 : 500} className={styles.layers}>
          <span className={styles.words}>{words}</span>
          <span className={`${styles.words} ${styles.passed}`}>{words}</span>
          {isEnabled && <span className={styles.handle} />}
        </AppEased>
      </AppTile>
    </div>
  );
};
