// oxlint-disable jsx-a11y/prefer-tag-over-role -- The engine's slider has one direction, and this has two.
import type { CSSProperties, KeyboardEvent, PointerEvent } from "react";
import { S } from "@/generated/S";
import { cssColorOf, type LightColor } from "@/utils/lightColor";
import { clamp } from "@/utils/round";
import styles from "./LightColorWheel.module.css";

interface Props extends LightColor {
  /** Called during the whole drag: code that sends the colour should debounce it. */
  onChanged: (hue: number, saturation: number) => void;
  /** Diameter in pixels. */
  size: number;
}

const steps: Readonly<Record<string, readonly [hue: number, saturation: number]>> = {
  ArrowRight: [5, 0],
  ArrowLeft: [-5, 0],
  PageUp: [30, 0],
  PageDown: [-30, 0],
  ArrowUp: [0, 0.05],
  ArrowDown: [0, -0.05],
  Home: [0, -1],
  End: [0, 1],
};

/**
 * Hue runs clockwise from the right, saturation from the centre to the rim. The arrow keys turn it and move along the
 * spoke.
 */
export const LightColorWheel = ({ hue, saturation, onChanged, size }: Props) => {
  const follow = ({ currentTarget, clientX, clientY }: PointerEvent) => {
    const { left, top, width } = currentTarget.getBoundingClientRect();
    const radius = width / 2;
    const [dx, dy] = [clientX - left - radius, clientY - top - radius];
    onChanged(((Math.atan2(dy, dx) * 180) / Math.PI + 360) % 360, Math.min(1, Math.hypot(dx, dy) / radius));
  };

  const step = (event: KeyboardEvent) => {
    const way = steps[event.key];
    if (!way) return;
    event.preventDefault();
    onChanged((hue + way[0] + 360) % 360, clamp(saturation + way[1], 0, 1));
  };

  const look = {
    "--size": `${size}px`,
    "--hue": `${hue}deg`,
    "--saturation": clamp(saturation, 0, 1),
    "--color": cssColorOf({ hue, saturation }),
  } as CSSProperties;

  return (
    <div
      role="slider"
      tabIndex={0}
      aria-label={S.wlColor}
      aria-valuemin={0}
      aria-valuemax={360}
      aria-valuenow={Math.round(hue)}
      aria-valuetext={`${Math.round(hue)}°, ${Math.round(saturation * 100)}%`}
      className={styles.wheel}
      style={look}
      data-keeps-drag
      onPointerDown={(event) => {
        if (!event.isPrimary || event.button !== 0 || event.defaultPrevented) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        follow(event);
      }}
      onPointerMove={(event) =>
        event.isPrimary && event.currentTarget.hasPointerCapture(event.pointerId) && follow(event)
      }
      onKeyDown={step}
    >
      <span className={styles.marker} />
    </div>
  );
};
