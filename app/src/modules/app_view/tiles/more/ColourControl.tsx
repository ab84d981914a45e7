/*
 * Lets the hue of a light be picked on a slider and shows the light's colour beside it. A reading
 * is turned into a hue either from a colour or from degrees, and a picked hue goes back through
 * `go` in the form that the options ask for. While the slider is dragged, its own value wins over
 * the reading.
 */
import { useState, type CSSProperties } from "react";
import PaletteIcon from "~icons/material-symbols/palette-rounded";
import { KsSlider } from "@/config/themes";
import { S } from "@/generated/S";
import { useReadingAs } from "../../live/useReading";
import { appColor } from "../../values/colors";
import { sentLevel, shownLevel } from "../../values/shownLevel";
import { valueText } from "../../values/transform";
import { appLabelOf } from "../../values/words";
import styles from "./ColourControl.module.css";
import { colorOfHue, hueOf } from "./hue";
import type { ModeProps } from "./Mode";
import { ModeHead } from "./ModeHead";

/** The hue of a light, sent in degrees or as "#rrggbb". A light may report it in either form. */
export const ColourControl = ({ widget, live, go }: ModeProps) => {
  const value = useReadingAs(live, widget.bind.key, (reading) => reading?.value);
  // A colour of digits alone, such as 112233, arrives as a number.
  const color = appColor(valueText(value));
  // Only a number can be degrees. A number such as 112233 may also have been read as a colour
  // above, and the colour then takes precedence.
  const level = typeof value === "number" ? shownLevel(widget, value) : undefined;
  // The slider ends at 359, so a full turn wraps: 360 and 359.7 both become 0. Numbers outside 0
  // to 360 are no hue and leave it unknown.
  const degrees = level !== undefined && level >= 0 && level <= 360 ? Math.round(level) % 360 : undefined;
  const [held, setHeld] = useState<number>();
  // Stays undefined without a usable reading, so that the slider isn't given a hue nobody
  // reported. Only the colours below fall back to hue 0.
  const known = held ?? (color ? hueOf(color) : degrees);
  const hue = known ?? 0;
  // The preview keeps the reported colour during a drag, while the slider's own colour follows the
  // finger.
  const colors = { "--light": color ?? colorOfHue(hue), "--ks-primary": colorOfHue(hue) } as CSSProperties;

  return (
    <>
      <ModeHead widget={widget} icon={PaletteIcon} />
      <div className={styles.picker} style={colors}>
        <span className={styles.preview} />
        <KsSlider
          label={appLabelOf(widget)}
          hideLabel
          max={359}
          value={known}
          format={(shown) => `${S.avHue} ${shown}°`}
          disabled={!go}
          onChange={setHeld}
          onCommit={(picked) => {
            // Lets go of the picked hue at once, so the slider shows what the light reports and
            // not what was asked of it.
            setHeld(undefined);
            const inHex = widget.opts["sendHex"] === true;
            // As a number, the hue goes through `sentLevel`, the counterpart of `shownLevel` with
            // which readings come in.
            void go?.({ value: inHex ? colorOfHue(picked) : sentLevel(widget, picked) });
          }}
        />
      </div>
    </>
  );
};
