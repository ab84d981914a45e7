import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import { maySend } from "../../live/appFlip";
import { useCommand } from "../../live/useCommand";
import { useReadingAs } from "../../live/useReading";
import { isOn } from "../../values/codec";
import { AppTile } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import { ButtonFace, buttonTint } from "./ButtonFace";
import styles from "./ButtonFace.module.css";
import { HoldButton } from "./HoldButton";
import { pressValue } from "./useHeldCommand";

const TapButton = ({ widget, live, control, accent }: TileProps) => {
  const { bind, type } = widget;
  const isRinging = useReadingAs(live, bind.key, (last) => type === "doorbell" && isOn(bind, last?.value));
  const { state, isBusy, send } = useCommand(widget, live);
  const isEnabled = maySend(widget, control);
  return (
    <AppTile
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- The role is what makes the frame one.
      role="button"
      aria-busy={isBusy}
      tint={buttonTint(widget, accent)}
      light={isRinging || isBusy ? "full" : "none"}
      onTap={isEnabled ? () => void send(pressValue(widget)) : undefined}
      className={styles.tile}
    >
      <ButtonFace widget={widget} isEnabled={isEnabled} isSending={isBusy}>
        {isRinging ? S.avRinging : <OutputState state={state} alone />}
      </ButtonFace>
    </AppTile>
  );
};

/** A push button, a scene or a doorbell. Each tap sends the same value; a momentary button is held instead. */
export const AppButtonTile = (props: TileProps) => {
  const { type, opts, bind } = props.widget;
  const isHeld = type === "pushbutton" && opts["momentary"] === true && maySend(props.widget, props.control);
  // With another device it is another button, and the old one lets go.
  return isHeld ? <HoldButton key={bind.deviceId} {...props} /> : <TapButton {...props} />;
};
