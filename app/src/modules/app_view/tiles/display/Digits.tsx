/*
 * Shows a reading as the digits of an instrument, in the widget's colour. The length of the text
 * goes to the stylesheet as a custom property.
 */
import { useReadingAs } from "../../live/useReading";
import { appColor } from "../../values/colors";
import { noValue } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import type { TileProps } from "../TileProps";
import styles from "./Display.module.css";
import { digitsText } from "./displayWording";

export const Digits = ({ widget, live }: TileProps) => {
  const text = useReadingAs(live, widget.bind.key, (reading) => digitsText(widget, reading?.value));
  const unit = text === noValue ? "" : appUnitOf(widget);
  // The lcdColour option wins over the style's colour, and green is the last resort.
  const color = appColor(widget.opts["lcdColour"]) ?? appColor(widget.style.color) ?? "#22c55e";
  // Each character of the unit, and the space before it, counts as 0.55 of a digit: "1,234" with
  // "kWh" gives 5 + 0.55 * 4 = 7.2.
  const letters = text.length + (unit ? 0.55 * (unit.length + 1) : 0);
  return (
    <span className={styles.glass} style={{ color, "--letters": letters } as object}>
      <span dir="ltr">
        {text}
        {unit && <small> {unit}</small>}
      </span>
    </span>
  );
};
