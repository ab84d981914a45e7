/*
 * Draws a button for each mode and hands the pressed one to `onArm`; it sends nothing itself and
 * keeps no state, so the selection follows the `place` it is given.
 */
import NightIcon from "~icons/material-symbols/bedtime-outline-rounded";
import AwayIcon from "~icons/material-symbols/directions-walk-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import OffIcon from "~icons/material-symbols/lock-open-right-outline-rounded";
import { S } from "@/generated/S";
import styles from "./arming.module.css";
import { modes, SecPlace, type Mode } from "./SecPlace";
import { modeName } from "./securityWording";

export interface Arming {
  place: SecPlace;
  /** A command is under way. Disarming doesn't wait for it. */
  isPending: boolean;
  /**
   * Also called with "off", so it disarms as well.
   */
  onArm: (mode: Mode) => void;
}

const icons = { off: OffIcon, home: HomeIcon, night: NightIcon, away: AwayIcon };

export const ModeButtons = ({ place, isPending, onArm }: Arming) => {
  // Without sensors, or during an entry countdown or alarm, only "off" can be pressed.
  const isReady = place.sensors.length > 0 && !SecPlace.alarming(place);
  return (
    <fieldset className={styles.modes} aria-label={S.difMode} aria-busy={isPending || undefined}>
      {modes.map((mode) => {
        const Icon = icons[mode];
        // Pressing the selected mode does something only while a command is pending: "off" can
        // then still take back an arming under way.
        const isSelected = mode === place.mode;
        return (
          <button
            key={mode}
            type="button"
            aria-pressed={isSelected}
            disabled={!place.canArm || (mode !== "off" && (isPending || !isReady))}
            onClick={() => (!isSelected || isPending) && onArm(mode)}
          >
            <Icon />
            {modeName(mode)}
          </button>
        );
      })}
    </fieldset>
  );
};
