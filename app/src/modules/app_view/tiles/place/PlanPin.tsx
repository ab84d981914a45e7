/*
 * Draws one pin of a plan at its coordinates, coloured and captioned by its live reading. What a
 * press does depends on the pin: it leads to a zone, opens the card, or does nothing. The
 * selection is kept by the parent, which is told through onPreview.
 */
import type { CSSProperties } from "react";
import { useLongPress } from "@/config/themes/surfaces/useLongPress";
import type { AppReading } from "../../live/AppLive";
import { useReading } from "../../live/useReading";
import { pinColor } from "../../values/colors";
import { numberOrNull } from "../../values/numbers";
import { saidText } from "../../values/words";
import { fillOf } from "../frame/light";
import { useAgo } from "../frame/useAgo";
import type { TileSetting } from "../TileProps";
import styles from "./AppFloorPlanTile.module.css";
import { placeBlue, type Pin } from "./Pin";

interface Props extends Pick<TileSetting, "live" | "nav"> {
  pin: Pin;
  /** The plan has a picture for phones, on which pins stand elsewhere. */
  isPortrait: boolean;
  isSelected: boolean;
  /** Opens its card, or closes it. */
  onPreview: () => void;
}

/**
 * Shared with the pin's card, so that both have the same colour. Pins that lead to a zone fall
 * back to blue, others to slate.
 */
export const planPinColor = (pin: Pin, reading: AppReading | undefined) =>
  pinColor(reading, pin.json, pin.navTo === undefined ? "#64748b" : placeBlue);

/** A pin whose tip stands on its point of the plan, under its name and its reading. */
export const PlanPin = ({ pin, live, nav, isPortrait, isSelected, onPreview }: Props) => {
  const { label, bind, navTo, json } = pin;
  const reading = useReading(live, bind.key);
  useAgo(reading?.last === undefined ? 0 : reading.ts);
  const color = planPinColor(pin, reading);
  // Empty parts are left out, so the dot stands only between two: "Pump" and "on" give "Pump ·
  // on", and "Pump" alone stays "Pump".
  const words = [label, saidText(reading)].filter(Boolean).join(" · ");
  const caption = navTo === undefined ? words : `${words} ›`;

  // The pin's device is picked before the zone is opened.
  const follow =
    nav && navTo !== undefined
      ? () => {
          if (bind.deviceId) nav.pick(bind.deviceId);
          nav.go(navTo);
        }
      : undefined;
  // A pin that leads to a zone follows it; otherwise one with a device opens its card. The second
  // argument keeps the card within reach of pins that lead away.
  const press = useLongPress(follow ?? (bind.deviceId ? onPreview : undefined), onPreview);

  // Each axis falls back by itself: on a portrait plan, x 20, y 30 and mx 60 give 60 and 30.
  // Without a usable number the pin stands at 50.
  const at = (key: "x" | "y") => numberOrNull((isPortrait ? json[`m${key}`] : undefined) ?? json[key]) ?? 50;
  const place = {
    className: styles.pin,
    style: { "--x": at("x"), "--y": at("y") } as CSSProperties,
    "aria-label": caption,
  };
  const look = (
    <>
      {words && (
        <bdi className={styles.caption} style={fillOf(color)}>
          {caption}
        </bdi>
      )}
      <svg viewBox="0 0 22 28" fill={color} aria-hidden>
        <path d="M11 27S20 16.5 20 9.5C20 4.25 15.97 0 11 0S2 4.25 2 9.5C2 16.5 11 27 11 27z" />
        <circle cx="11" cy="9.5" r="3.4" />
      </svg>
    </>
  );
  // With neither zone nor device there is nothing to press, so the pin is no button and takes no
  // focus.
  return navTo !== undefined || bind.deviceId ? (
    <button type="button" {...place} {...press} aria-expanded={isSelected} data-holds>
      {look}
    </button>
  ) : (
    <span {...place} {...(caption && { role: "img" })}>
      {look}
    </span>
  );
};
