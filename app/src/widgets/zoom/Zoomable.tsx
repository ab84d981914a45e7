import type { PanzoomObject } from "@panzoom/panzoom";
import { useEffect, useRef, useState, type KeyboardEvent, type ReactNode } from "react";
import InIcon from "~icons/material-symbols/add-rounded";
import OutIcon from "~icons/material-symbols/remove-rounded";
import { KsIconButton, KsMotion } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Zoomable.module.css";

interface Props {
  /** How many times larger it can get. */
  most?: number | undefined;
  /** For content that must not be covered anywhere, such as a plan with markers. */
  buttonsBelow?: boolean;
  /** A picture, or one with markers on it. Buttons in it stay buttons; `--zoom` tells them the present scale. */
  children: ReactNode;
}

const arrows: Record<string, readonly [number, number]> = {
  ArrowLeft: [1, 0],
  ArrowRight: [-1, 0],
  ArrowUp: [0, 1],
  ArrowDown: [0, -1],
};

/** Fills the room it gets. People enlarge its content with two fingers, a double tap, the wheel or its buttons. */
export function Zoomable({ most = 6, buttonsBelow = false, children }: Props) {
  const content = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState<PanzoomObject>();
  const [isEnlarged, setIsEnlarged] = useState(false);

  useEffect(() => {
    const element = content.current!;
    const frame = element.parentElement!;
    const shown = new AbortController();
    const { signal } = shown;
    const start = async () => {
      const { default: Panzoom } = await import("@panzoom/panzoom");
      if (signal.aborted) return;
      const made = Panzoom(element, {
        minScale: 1,
        maxScale: most,
        step: 0.5,
        contain: "outside",
        panOnlyWhenZoomed: true,
        duration: KsMotion.still() ? 0 : 200,
        // The style sheet says these: they change with the scale.
        touchAction: "",
        cursor: "",
        // The library's own handler would keep the tap from a button in the content.
        handleStartEvent: () => undefined,
      });
      const onChange = () => {
        element.style.setProperty("--zoom", String(made.getScale()));
        setIsEnlarged(made.getScale() > 1.01);
      };
      const onDoubleTap = (event: MouseEvent) => {
        if (made.getScale() > 1.01) made.reset();
        else made.zoomToPoint(Math.min(most, 2.5), event);
      };
      element.addEventListener("panzoomchange", onChange, { signal });
      element.addEventListener("dblclick", onDoubleTap, { signal });
      frame.addEventListener("wheel", made.zoomWithWheel, { signal, passive: false });
      signal.addEventListener("abort", made.destroy);
      setZoom(made);
    };
    // Without it the picture still shows.
    start().catch((error: unknown) => console.error("zoom:", error));
    return () => shown.abort();
  }, [most]);

  const onKey = (event: KeyboardEvent) => {
    const way = arrows[event.key];
    if (!way || !zoom || !isEnlarged) return;
    event.preventDefault();
    const step = 64 / zoom.getScale();
    zoom.pan(way[0] * step, way[1] * step, { relative: true, animate: true });
  };
  const buttons = zoom && (
    <div className={styles.buttons}>
      <KsIconButton icon={InIcon} label={S.a11yZoomIn} onKeyDown={onKey} onClick={() => zoom.zoomIn()} />
      <KsIconButton icon={OutIcon} label={S.a11yZoomOut} onKeyDown={onKey} onClick={() => zoom.zoomOut()} />
    </div>
  );
  return (
    <>
      <div className={styles.frame} data-enlarged={isEnlarged || undefined} data-keeps-drag>
        <div ref={content} className={styles.content}>
          {children}
        </div>
        {!buttonsBelow && buttons}
      </div>
      {buttonsBelow && buttons}
    </>
  );
}
