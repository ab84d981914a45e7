import type { ComponentType } from "react";
import { Ks, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { KindOf } from "../../kinds/catalogue";
import { maySend, useCommand, type Wanted } from "../../live/useCommand";
import { designAgrees } from "../../live/useFlip";
import { appColor } from "../../values/colors";
import { AppTile } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import { ColourControl } from "./ColourControl";
import { CoverControl } from "./CoverControl";
import type { ModeProps } from "./Mode";
import styles from "./Mode.module.css";
import { PasswordControl } from "./PasswordControl";
import { SecureAction } from "./SecureAction";
import { TextControl } from "./TextControl";
import { ThermostatControl } from "./ThermostatControl";

const modes: Record<KindOf<"moreControl">, ComponentType<ModeProps>> = {
  thermostat: ThermostatControl,
  colorpicker: ColourControl,
  cover: CoverControl,
  secureaction: SecureAction,
  password: PasswordControl,
  textinput: TextControl,
};

/** The frame of the complex controls, which sends their commands. */
export const AppMoreControlTile = ({ widget, live, control, accent }: TileProps) => {
  const Mode = modes[widget.type as KindOf<"moreControl">];
  const { run, isBusy } = useCommand(
    widget,
    (wanted: Wanted) => wanted,
    // Only designs of gates can ask for a confirmation. "Stop", the only command that may be sent again, is too
    // urgent for that.
    widget.type === "cover" ? async ({ once }) => once === false || designAgrees(widget) : undefined,
  );
  const go = async (wanted: Wanted) => {
    const isTaken = await run(wanted);
    if (isTaken) showSnack(S.avSentOk, { duration: 1000 });
    return isTaken;
  };
  return (
    <AppTile tint={appColor(widget.style.color) ?? accent ?? Ks.palette.accent} className={styles.tile}>
      <Mode
        // Text typed for one device must not be sent to another.
        key={widget.bind.deviceId}
        {...{ widget, live, isBusy }}
        go={maySend(widget, control) ? go : undefined}
      />
    </AppTile>
  );
};
