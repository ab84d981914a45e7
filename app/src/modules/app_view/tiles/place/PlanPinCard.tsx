/*
 * Fills the card of a selected pin with live values, and offers to open its zone if it leads to
 * one. Both the pin's reading and the zone's are subscribed to on each render, as hooks may not be
 * conditional; the choice between them comes last.
 */
import { useReading, useReadings } from "../../live/useReading";
import { fmtMetric } from "../../values/formats";
import { appUnitOf } from "../../values/units";
import { saidText } from "../../values/words";
import type { TileSetting } from "../TileProps";
import type { Pin } from "./Pin";
import { PinCard, type PinRow } from "./PinCard";
import { planPinColor } from "./PlanPin";

const mostRows = 5;

/** A pin's own reading; without one, the first readings of the zone that it leads to. */
export const PlanPinCard = ({ pin, live, nav }: { pin: Pin } & Pick<TileSetting, "live" | "nav">) => {
  const { label, bind, navTo } = pin;
  const reading = useReading(live, bind.key);
  // Empty without a zone, so the hook below still runs, with no keys.
  const widgets = (navTo === undefined ? undefined : nav?.zoneOf(navTo)?.widgets) ?? [];
  const readings = useReadings(
    live,
    widgets.map((widget) => widget.bind.key),
  );

  // Tiles without text give no row, so the limit counts filled rows: if the second of eight is
  // blank, the first and the third to sixth are shown.
  const ofZone = widgets.flatMap((widget, place): PinRow[] => {
    const { style, bind } = widget;
    const text = saidText(readings[place], (value) => fmtMetric(widget, value) + appUnitOf(widget));
    return text ? [[style.label || (bind.deviceName ?? bind.channel ?? ""), text]] : [];
  });
  const own = saidText(reading);
  return (
    <PinCard
      title={label}
      rows={own ? [[label ?? bind.channel ?? "", own]] : ofZone.slice(0, mostRows)}
      color={planPinColor(pin, reading)}
      onOpen={nav && navTo !== undefined ? () => nav.go(navTo) : undefined}
    />
  );
};
