import { useEffect, useLayoutEffect, useRef, useState, type PointerEvent, type ReactNode } from "react";
import { S } from "@/generated/S";
import type { KioskConfig } from "@/utils/services/kiosk/KioskConfig";
import { useBackKey } from "@/utils/useBackKey";
import { useSecond } from "../useClock";
import { Aurora, Starfield } from "./backgrounds";
import { keepOnTop } from "./keepOnTop";
import { SaverClock } from "./SaverClock";
import { saverLook } from "./saverLook";
import styles from "./Screensaver.module.css";

interface Props {
  shown: boolean;
  config: KioskConfig;
  onWake: () => void;
}

/** Long enough for the click that follows a touch, and for the second half of a double tap. */
const afterTouch = 300;

/**
 * The picture goes with the first touch. An invisible layer stays until the fingers are up, so that they press nothing
 * below.
 */
export const Screensaver = ({ shown, config, onWake }: Props) => {
  const [fingers, setFingers] = useState<number>();
  useEffect(() => {
    if (fingers !== 0) return undefined;
    const timer = setTimeout(() => setFingers(undefined), afterTouch);
    return () => clearTimeout(timer);
  }, [fingers]);

  if (!shown && fingers === undefined) return null;
  return (
    <Layer onWake={onWake} onFingers={setFingers}>
      {shown && <Picture config={config} />}
    </Layer>
  );
};

interface LayerProps {
  onWake: () => void;
  onFingers: (count: number) => void;
  children: ReactNode;
}

const Layer = ({ onWake, onFingers, children }: LayerProps) => {
  const dialog = useRef<HTMLDialogElement>(null);
  const down = useRef(new Set<number>());

  useLayoutEffect(() => keepOnTop(dialog.current!), []);
  useBackKey(onWake);

  const lift = ({ pointerId }: PointerEvent) => {
    down.current.delete(pointerId);
    onFingers(down.current.size);
  };
  return (
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- All of it is the thing to tap.
    <dialog
      ref={dialog}
      popover="manual"
      aria-modal
      className={styles.layer}
      aria-label={S.whTapToWake}
      data-saver
      onPointerDown={({ pointerId, isPrimary }) => {
        // A finger whose "up" event never came must not keep the layer open.
        if (isPrimary) down.current.clear();
        onFingers(down.current.add(pointerId).size);
        onWake();
      }}
      onPointerUp={lift}
      onPointerCancel={lift}
      onClick={onWake}
      onContextMenu={(event) => event.preventDefault()}
      onKeyDown={(event) => {
        // Otherwise the key would also press the switch that gets the focus back.
        event.preventDefault();
        onWake();
      }}
      onCancel={onWake}
    >
      {children}
    </dialog>
  );
};

/** Counts the frames since it was first drawn, up to `last`. */
const useFrame = (last: number) => {
  const [frame, setFrame] = useState(0);
  useEffect(() => {
    if (frame === last) return undefined;
    const next = requestAnimationFrame(() => setFrame(frame + 1));
    return () => cancelAnimationFrame(next);
  }, [frame, last]);
  return frame;
};

/** Adds one part per frame while it fades in, because all at once would stutter. */
const Picture = ({ config }: { config: KioskConfig }) => {
  const now = useSecond();
  const look = saverLook(config, now);
  const frame = useFrame(4);
  const coversAll = frame >= 2;
  // An attribute for the styles of what lies beneath: with `:has` the engine would match them again for each part.
  useEffect(() => {
    document.documentElement.toggleAttribute("data-dimmed", coversAll);
    return () => document.documentElement.removeAttribute("data-dimmed");
  }, [coversAll]);
  return (
    <div className={styles.picture} data-style={look.style}>
      {frame >= 1 && look.style === "aurora" && <Aurora />}
      {frame >= 1 && look.style === "starfield" && <Starfield />}
      {frame >= 4 && !look.isBlank && <SaverClock now={now} config={config} look={look} />}
      {frame >= 3 && !look.isBlank && (
        <p className={styles.hint} aria-hidden>
          {S.whTapToWake}
        </p>
      )}
    </div>
  );
};
