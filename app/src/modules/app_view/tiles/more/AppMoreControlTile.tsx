import type { ComponentType } from "react";
import { Ks, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { KindOf } from "../../kinds/catalogue";
import { maySend } from "../../live/appFlip";
import { useCommand } from "../../live/useCommand";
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

const confirmed = (isTaken: boolean) => {
  if (isTaken) showSnack(S.avSentOk, { duration: 1000 });
  return isTaken;
};

/** The frame of the richer controls, and their one command at a time. */
export const AppMoreControlTile = ({ widget, live, control, accent }: TileProps) => {
  const Mode = modes[widget.type as KindOf<"moreControl">];
  const command = useCommand(widget, live);
  const isAllowed = maySend(widget, control);
  // Its "Stop" must not wait for its "Open".
  const isMoving = widget.type === "cover";
  const send = isMoving ? command.interrupt : command.set;
  return (
    <AppTile tint={appColor(widget.style.color) ?? accent ?? Ks.palette.accent} className={styles.tile}>
      <Mode
        // What was typed for one device must not go to the next.
        key={widget.bind.deviceId}
        {...{ widget, live, command, isAllowed }}
        go={isAllowed && (isMoving || !command.isBusy) ? (value) => send(value).then(confirmed) : undefined}
        slide={(value) => void command.slide(value).then(confirmed)}
      />
    </AppTile>
  );
};
