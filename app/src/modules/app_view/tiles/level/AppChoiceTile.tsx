/*
 * Shows the options of a widget as a row of buttons, marks the one that matches the reported value
 * and sends another when it is pressed. Values are compared as text; only on sending does
 * `outValue` turn the chosen text into what the device gets. While a command is under way, the
 * options that stop something are the only ones that still react.
 */
import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import type { AppWidget } from "../../design/AppWidget";
import { maySend, useCommand } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { outValue } from "../../values/codec";
import { appColor } from "../../values/colors";
import { choicesOf } from "../../values/choicesOf";
import { valueText } from "../../values/transform";
import { appNameOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { TileLabel } from "../kit/TileLabel";
import type { TileProps } from "../TileProps";
import styles from "./AppChoiceTile.module.css";

/** A plain 0 means "off" for modes only. For a gate it is "Close". */
const offWordsOf = ({ type, bind }: AppWidget) =>
  ["off", "stop", type === "modeselect" ? "0" : "", valueText(bind.offValue)].filter(Boolean);

/** A choice from a list: as segments if the tile is wide enough, otherwise as chips. */
export const AppChoiceTile = ({ widget, live, control, accent }: TileProps) => {
  const options = choicesOf(widget);
  const now = useReadingAs(live, widget.bind.key, (reading) => valueText(reading?.value));
  // The first match wins, so of two options with the same value only one is marked. If none
  // matches this is -1, and no thumb is drawn.
  const chosen = options.findIndex(({ value }) => value === now);
  // An option "OFF" matches "off" because its value is lower-cased first. An unset off value was
  // filtered from the words, so an option with empty text doesn't count as a stop.
  const stops = (value: string) => offWordsOf(widget).includes(value.toLowerCase());
  const { run, state, isBusy } = useCommand(widget, (value: string) => ({
    value: outValue(widget.bind, value),
    stops: stops(value),
  }));
  // Switching off must not have to wait for an earlier command, so stops pass even while busy.
  const isEnabled = (value: string) => maySend(widget, control) && (!isBusy || stops(value));

  // `aria-disabled` doesn't block clicks the way `disabled` would, so each click checks
  // `isEnabled` again. Pressing the chosen option sends nothing.
  return (
    <AppTile tint={appColor(widget.style.color) ?? accent ?? Ks.palette.accent} className={styles.tile}>
      <TileLabel widget={widget} strong>
        <OutputState state={state} alone />
      </TileLabel>
      {options.length === 0 ? (
        <span className={styles.none}>{S.avNoOptions}</span>
      ) : (
        <div className={styles.room}>
          <div className={styles.scroller} data-count={options.length}>
            <fieldset
              className={styles.options}
              aria-label={appNameOf(widget)}
              aria-busy={isBusy}
              style={{ "--count": options.length, "--chosen": chosen } as CSSProperties}
            >
              {chosen >= 0 && <span className={styles.thumb} />}
              {options.map(({ label, value }, place) => (
                <button
                  // oxlint-disable-next-line no-array-index-key -- A design may name a value twice.
                  key={place}
                  type="button"
                  aria-pressed={place === chosen}
                  aria-disabled={!isEnabled(value)}
                  onClick={() => isEnabled(value) && place !== chosen && void run(value)}
                >
                  <bdi>{label}</bdi>
                </button>
              ))}
            </fieldset>
          </div>
        </div>
      )}
    </AppTile>
  );
};
