import { useEffect, useRef, type KeyboardEvent, type PointerEvent } from "react";
import { S } from "@/generated/S";
import { appNameOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import { ButtonFace, buttonTint } from "./ButtonFace";
import styles from "./ButtonFace.module.css";
import { useHeldCommand } from "./useHeldCommand";

/**
 * A finger that starts to scroll the page must not start anything. After this time the engine has recognised a
 * scroll.
 */
const fingerRests = 100;

const isPressKey = ({ key }: KeyboardEvent) => key === " " || key === "Enter";

/** "Hold to run", under a finger, a mouse button or a key. */
export const HoldButton = ({ widget, accent }: TileProps) => {
  const { isHeld, press, release } = useHeldCommand(widget);
  const resting = useRef<number>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);

  const cancel = () => {
    clearTimeout(resting.current);
    resting.current = undefined;
    release();
  };
  const down = ({ button, pointerType, pointerId, target, defaultPrevented }: PointerEvent) => {
    if (button !== 0 || defaultPrevented || resting.current !== undefined) return;
    if (pointerType !== "touch") return press();
    // Otherwise a finger that slides off would still count as on the button.
    (target as Element).releasePointerCapture(pointerId);
    resting.current = window.setTimeout(press, fingerRests);
  };
  const up = () => {
    if (resting.current !== undefined) press();
    cancel();
  };

  return (
    <button
      type="button"
      className={styles.hold}
      data-holds
      aria-label={`${appNameOf(widget)} ${S.avHoldToRun}`}
      aria-pressed={isHeld}
      onPointerDown={down}
      onPointerUp={up}
      onPointerLeave={cancel}
      onPointerCancel={cancel}
      onBlur={cancel}
      onKeyDown={(event) => isPressKey(event) && !event.repeat && press()}
      onKeyUp={(event) => isPressKey(event) && release()}
      onContextMenu={(event) => event.preventDefault()}
    >
      <AppTile tint={buttonTint(widget, accent)} light={isHeld ? "full" : "none"} className={styles.tile}>
        <ButtonFace widget={widget} isEnabled>
          {S.avHoldToRun}
        </ButtonFace>
      </AppTile>
    </button>
  );
};
