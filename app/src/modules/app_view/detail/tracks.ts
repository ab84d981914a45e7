import * as read from "@/utils/read";
import { AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { appColor, inkFor } from "../values/colors";
import { appLabelOf } from "../values/words";
import { hasPast } from "./subject";

/** One channel whose past the page shows. */
export interface Track {
  readonly bind: AppBinding;
  readonly label: string;
  readonly color: string;
}

/** The tile's own channel, and the further series of a chart. */
export const tracksOf = (widget: AppWidget, accent: string | undefined): Track[] => {
  const own = { bind: widget.bind, label: appLabelOf(widget), color: appColor(widget.style.color) ?? accent };
  const more = read.objects(widget.opts["series"]).map((series) => {
    const bind = AppBinding.fromJson(series);
    return {
      bind,
      label: read.text(series["label"]) ?? bind.channel ?? "",
      color: appColor(series["color"]),
    };
  });
  return [own, ...more]
    .filter(({ bind }) => hasPast(bind))
    .map(({ bind, label, color }, place) => ({ bind, label, color: color ?? inkFor(place) }));
};
