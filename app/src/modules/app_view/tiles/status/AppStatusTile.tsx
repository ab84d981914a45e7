/*
 * Shows a two-state sensor as a word, an icon and a colour. The table's row for its type says
 * which words mean on and off, which colours go with them and how strongly the tile calls for
 * attention. States named in the binding go before the table's words and colours.
 */
import type { KindOf } from "../../kinds/catalogue";
import { useReadingAs } from "../../live/useReading";
import { isOn, reportedStateOf, tellsState } from "../../values/codec";
import { appColor } from "../../values/colors";
import { noValue } from "../../values/formats";
import { chosenIcon } from "../../values/tileIcons";
import { valueText } from "../../values/transform";
import { appLabelOf, appStateWord } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { AppDeviceIcon } from "../kit/AppDeviceIcon";
import { StateFace } from "../kit/StateFace";
import type { TileProps } from "../TileProps";
import { appStatusTable } from "./appStatusTable";

/** A sensor with two states: a door, a leak, an emergency stop. Its colour tells which. */
export const AppStatusTile = ({ widget, live }: TileProps) => {
  const { bind, type, style } = widget;
  const value = useReadingAs(live, bind.key, (reading) => reading?.value);
  // The cast is a precondition: a type without a row would throw here.
  const { icon, words, colors, calls } = appStatusTable[type as KindOf<"status">];
  const state = reportedStateOf(bind, value);
  const on = isOn(bind, value, words);
  // A value that fits no state is printed as it is and not inked, since its off would be a mere
  // default.
  const isKnown = value !== undefined && (state !== undefined || tellsState(bind, value, words));
  // The widget's own colour replaces the one for on, never the one for off. The latter may be
  // undefined; the tile is then tinted with the on colour, but its text isn't inked.
  const color = appColor(state?.color) ?? (on ? (appColor(style.color) ?? colors[0]) : colors[1]);

  return (
    <AppTile tint={color ?? colors[0]} light={on ? (calls === "alarm" ? "full" : "soft") : "none"}>
      <StateFace
        badge={<AppDeviceIcon icon={chosenIcon(widget) ?? icon} ping={on && calls !== undefined} />}
        label={appLabelOf(widget)}
        inked={isKnown && color !== undefined}
      >
        {isKnown ? (state?.label ?? appStateWord(words[on ? 0 : 1])) : valueText(value) || noValue}
      </StateFace>
    </AppTile>
  );
};
