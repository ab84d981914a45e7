/*
 * Draws an output as a switch that covers the whole tile. The live reading, read with the words of
 * the type's row, decides whether it is on, and with it the icon, light and text. A tap goes to
 * the flip, whose progress shows as busy and beside the state.
 */
import { Ks } from "@/config/themes";
import { OutputState } from "@/modules/device/OutputState";
import type { KindOf } from "../../kinds/catalogue";
import { maySend } from "../../live/useCommand";
import { useFlip } from "../../live/useFlip";
import { useReading } from "../../live/useReading";
import { isOn, reportedStateOf, stateColor, tellsState } from "../../values/codec";
import { appColor } from "../../values/colors";
import { noValue } from "../../values/formats";
import { chosenIcon } from "../../values/tileIcons";
import { valueText } from "../../values/transform";
import { appLabelOf, appNameOf, appStateWord } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { AppDeviceIcon } from "../kit/AppDeviceIcon";
import { StateFace } from "../kit/StateFace";
import type { TileProps } from "../TileProps";
import { appSwitchTable } from "./appSwitchTable";

/** An output that lights up while it is on. A tap anywhere switches it. */
export const AppSwitchTile = ({ widget, live, control, accent }: TileProps) => {
  const { bind, type, style } = widget;
  const reading = useReading(live, bind.key);
  const flip = useFlip(widget);
  // The off icon falls back to the icon before it in the same pattern, so their order matters. A
  // type without a row would throw here.
  const { icon, offIcon = icon, words = ["on", "off"], color } = appSwitchTable[type as KindOf<"switch">];
  const chosen = chosenIcon(widget);
  // Just the table's own fan icon turns; one chosen for the widget stays still.
  const isFan = type === "fan" && !chosen;
  // A colour of digits alone, such as 112233, arrives as a number.
  const shines = type === "rgblight" ? appColor(valueText(reading?.value)) : undefined;
  // A light that reports its colour needn't say that it is on.
  const on = isOn(bind, reading?.value, words) || (shines !== undefined && shines !== "#000000");
  const state = reportedStateOf(bind, reading?.value);
  const isTold = shines !== undefined || tellsState(bind, reading?.value, words);
  // A light's own colour goes first: a reported #ff0000 tints the tile red and counts as on, while
  // #000000 alone doesn't.
  const telling = shines ?? appColor(stateColor(bind, reading?.value));

  // Without the right to send there is no tap handler. Before the first reading the flip gets
  // undefined instead of false, so it can tell an unknown state from off. The text is the named
  // state, else the word for on or off, else the raw value, else the sign for none.
  return (
    <AppTile
      role="switch"
      aria-checked={on}
      aria-label={appNameOf(widget)}
      aria-busy={flip.isBusy}
      tint={telling ?? color ?? appColor(style.color) ?? accent ?? Ks.palette.accent}
      light={on ? "full" : "none"}
      onTap={maySend(widget, control) ? () => flip.turn(reading && on) : undefined}
    >
      <StateFace
        badge={<AppDeviceIcon icon={chosen ?? (on ? icon : offIcon)} fan={isFan} spin={on && isFan} />}
        label={appLabelOf(widget)}
      >
        {state?.label ?? (isTold ? appStateWord(words[on ? 0 : 1]) : valueText(reading?.value) || noValue)}
        <OutputState state={flip.state} />
      </StateFace>
    </AppTile>
  );
};
