/*
 * Opens, stops and closes a cover, and sets how far it is open where that is known. The position
 * is read from a channel named in the options, apart from the one that takes the commands. Without
 * a position there are just the buttons. Buttons and slider both send through `sending`, which
 * remembers the value so that the right button can show that it is busy.
 */
import { useState } from "react";
import CloseIcon from "~icons/material-symbols/arrow-downward-rounded";
import OpenIcon from "~icons/material-symbols/arrow-upward-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { KsSlider, KsSpinner, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { clamp, round } from "@/utils/round";
import { readingKey } from "../../design/AppBinding";
import { setsState } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { sentLevel, shownLevel } from "../../values/shownLevel";
import { appLabelOf } from "../../values/words";
import { AppEased } from "../kit/AppEased";
import { AppFigure } from "../kit/AppFigure";
import { AppRoundButton } from "../kit/AppRoundButton";
import styles from "./CoverControl.module.css";
import type { ModeProps } from "./Mode";
import { ModeHead } from "./ModeHead";

/**
 * Takes the place of an icon in a button. It is defined outside the component so that it keeps its
 * identity, and a render doesn't restart the spinner.
 */
const Busy = () => <KsSpinner size={22} />;

/** A blind, a shutter or a gate. Where it reports how far it is open, the tile itself is the blind. */
export const CoverControl = ({ widget, live, isBusy, go }: ModeProps) => {
  const { positionChannel, openValue, stopValue, closeValue } = widget.opts;
  const key = readingKey(widget.bind.deviceId, read.text(positionChannel));
  const position = useReadingAs(live, key, (reading) => shownLevel(widget, reading?.value));
  // Set only during a drag. Figure and slider then follow the finger, while the blind keeps
  // showing the reported position.
  const [held, setHeld] = useState<number>();
  // Never reset, so it means something only together with `isBusy`.
  const [sent, setSent] = useState<unknown>();
  // The blind covers what isn't open: at 30 % open it covers 0.7 of the tile. A position outside 0
  // to 100 is clamped for this.
  const closed = 1 - clamp(position ?? 100, 0, 100) / 100;
  // Decides how a command is sent: `stops` and `each` are opposites, so exactly one of them is
  // set.
  const stops = setsState(widget.bind);
  // The gate may have to turn back at once. But only "Stop" is repeated: nobody expects a gate to close a minute
  // later.
  const sending = (value: unknown, once = true) =>
    go &&
    (() => {
      setSent(value);
      // The tile asks for a confirmation only where `once` isn't false, so "Stop" goes out without
      // a question.
      void go({ value, stops, once, each: !stops });
    });
  // Without `go`, `sending` gives undefined and the button gets no action. The spinner needs the
  // value last sent to be strictly equal to the button's own. Leaving out `once` makes it true.
  const button = (icon: Icon, tooltip: string, value: unknown, once?: boolean) => (
    <AppRoundButton
      icon={isBusy && sent === value ? Busy : icon}
      tooltip={tooltip}
      onTap={sending(value, once)}
    />
  );

  // Open and close fall back to 1 and 0 when their values are missing. Stop has no such default,
  // so its button appears only with a value, and 0 counts as one.
  return (
    <div className={styles.cover}>
      {position !== undefined && <AppEased value={closed} from={closed} className={styles.blind} />}
      <ModeHead widget={widget} className={styles.head} />
      {position !== undefined && (
        <AppFigure
          text={String(round(held ?? position))}
          unit="%"
          size={22}
          align="end"
          still={held !== undefined}
          className={styles.position}
        />
      )}
      <div className={styles.buttons}>
        {button(OpenIcon, S.avOpenCover, openValue ?? 1)}
        {stopValue != null && stopValue !== "" && button(StopIcon, S.avStopCover, stopValue, false)}
        {button(CloseIcon, S.avCloseCover, closeValue ?? 0)}
      </div>
      {position !== undefined && (
        <div className={styles.slider}>
          <KsSlider
            label={appLabelOf(widget)}
            hideLabel
            step={5}
            value={clamp(held ?? position, 0, 100)}
            format={(value) => `${round(value)}%`}
            disabled={!go}
            onChange={setHeld}
            onCommit={(value) => {
              // From here the slider shows the reported position again and moves on as the cover
              // reports its progress.
              setHeld(undefined);
              // `sending` only builds the action, so it has to be called here, and it is undefined
              // without the right to send. `once` stays true, so a position may need a
              // confirmation just as open and close do.
              sending(sentLevel(widget, value))?.();
            }}
          />
        </div>
      )}
    </div>
  );
};
