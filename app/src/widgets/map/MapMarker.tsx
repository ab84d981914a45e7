import type { MapLibreMap } from "maplibre-gl";
import { createContext, use, useLayoutEffect, useRef, type ReactNode } from "react";
import { createPortal } from "react-dom";
import { isOnEarth, type LatLng } from "./geo";
import styles from "./MapView.module.css";
import { MarkerPlane } from "./MarkerPlane";

export const MapContext = createContext<MapLibreMap | undefined>(undefined);

interface Props {
  at: LatLng;
  /** For screen readers. */
  label?: string | undefined;
  /** Without it, taps go through to the map. */
  onTap?: (() => void) | undefined;
  /** Lies above the others. */
  selected?: boolean | undefined;
  /** Turns the whole view, in degrees from north. */
  heading?: number | undefined;
  /** Of the plain dot that is shown without children. */
  color?: string | undefined;
  /** Stays upright without a heading. An arrow turns with the map by `rotate: calc(<heading>deg - var(--map-bearing))`. */
  children?: ReactNode;
}

/** A view centred on a place. Use it among the children of a MapView. */
export function MapMarker({ at: { lat, lng }, label, onTap, selected, heading, color, children }: Props) {
  const map = use(MapContext);
  const holder = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    if (!map || !holder.current) return undefined;
    return MarkerPlane.of(map).pin(holder.current, { lat, lng }, heading);
  }, [map, lat, lng, heading]);

  if (!map || !isOnEarth({ lat, lng })) return null;
  const view = children ?? <i className={styles.dot} style={{ background: color }} />;
  return createPortal(
    <div
      ref={holder}
      className={styles.marker}
      data-tappable={onTap && ""}
      data-selected={selected || undefined}
    >
      {onTap ? (
        <button
          type="button"
          aria-label={label}
          aria-pressed={selected}
          onClick={onTap}
          onFocus={({ target }) => target.matches(":focus-visible") && map.panTo([lng, lat])}
        >
          {view}
        </button>
      ) : (
        <div {...(label && { role: "img", "aria-label": label })}>{view}</div>
      )}
    </div>,
    MarkerPlane.of(map).element,
  );
}
