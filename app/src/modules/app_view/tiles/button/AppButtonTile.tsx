import { S } from "@/generated/S";
import { OutputState } from "@/modules/device/OutputState";
import { maySend, setsState, useCommand } from "../../live/useCommand";
import { designAgrees } from "../../live/useFlip";
import { useReadingAs } from "../../live/useReading";
import { isOn, switchedOutput } from "../../values/codec";
import { isTruthy } from "../../values/payload";
import { AppTile } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import { ButtonFace, buttonTint } from "./ButtonFace";
import styles from "./ButtonFace.module.css";
import { HoldButton } from "./HoldButton";

const TapButton = ({ widget, live, control, accent }: TileProps) => {
  const { bind, type, opts } = widget;
  const isRinging = useReadingAs(live, bind.key, (last) => type === "doorbell" && isOn(bind, last?.value));
  const value = opts["onValue"] ?? 1;
  // For an output, 0 means "off", whichever tile switches it. Any other push is a command of its own.
  const stops = setsState(bind) && switchedOutput(bind) !== undefined && !isTruthy(value);
  const { run, state, isBusy } = useCommand<void>(
    widget,
    () => ({ value, stops, each: !stops }),
    () => designAgrees(widget),
  );
  const isEnabled = maySend(widget, control);
  return (
    <AppTile
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- The role is what makes the frame one.
      role="button"
      aria-busy={isBusy}
      // Sent twice, a command like "toggle" would undo itself.
      data-toggles={!setsState(bind) || undefined}
      tint={buttonTint(widget, accent)}
      light={isRinging || isBusy ? "full" : "none"}
      onTap={isEnabled ? () => void ((stops || !isBusy) && run()) : undefined}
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
  // Another device makes it another button, so that the old one is released.
  return isHeld ? <HoldButton key={bind.deviceId} {...props} /> : <TapButton {...props} />;
};
