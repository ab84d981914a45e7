import { use, useEffect, useId, useMemo, useState, useSyncExternalStore } from "react";
import { useLoad } from "@/core/data/useLoad";
import type { AppWidget } from "../../design/AppWidget";
import type { AppLive, AppReading } from "../../live/AppLive";
import { InSight } from "../../live/TileSight";
import { listenInSight } from "../../live/useReading";
import { fromWire, readText } from "../../values/codec";
import { numberOrNull } from "../../values/numbers";
import { mostLinesOf } from "../text/textWording";
import { LogBook } from "./LogBook";

/** In milliseconds, while lines come too fast to read. */
const betweenDrawings = 500;

/** The lines of a tile's channel: its recent history, and every one that comes. */
export const useLog = (widget: AppWidget, live: AppLive) => {
  const { bind, opts } = widget;
  const [most, hours] = [mostLinesOf(widget, 500), numberOrNull(opts["hours"]) || 1];
  const book = useMemo(() => new LogBook(most), [most]);
  const sight = use(InSight);
  const [isPaused, setPaused] = useState(false);
  useEffect(() => book.pause(isPaused), [book, isPaused]);

  useEffect(() => {
    if (bind.key === undefined) return;
    const add = ({ ts, value }: AppReading) => book.add(ts, readText(bind, value));
    const newest = live.reading(bind.key);
    if (newest) add(newest);
    book.publish();
    // Every line is stored, but rendered only as often as the page renders readings, and less often while lines come
    // fast.
    let pause: ReturnType<typeof setTimeout> | undefined;
    const draw = () => {
      if (pause !== undefined) return;
      book.publish();
      if (book.isHurried()) pause = setTimeout(drawNext, betweenDrawings);
    };
    const drawNext = () => {
      pause = undefined;
      if (sight) sight.inTurn(draw);
      else draw();
    };
    const stops = [live.hearEach(bind.key, add), listenInSight(live, bind.key, sight, draw)];
    return () => {
      clearTimeout(pause);
      stops.forEach((stop) => stop());
    };
  }, [book, live, bind, sight]);

  const history = useLoad({
    // Each tile reads its own: an older read would leave a gap before the first live line.
    key: ["appView", "log", useId(), bind.key, hours, most],
    load: () => live.textHistory(bind, hours, most),
    forget: true,
    // New lines come by themselves.
    every: false,
  });
  useEffect(() => {
    if (history.data) book.merge(history.data.map(([ts, text]) => [ts, readText(bind, fromWire(text))]));
  }, [book, bind, history.data]);

  const lines = useSyncExternalStore(book.listen, book.read);
  const isHurried = useSyncExternalStore(book.listen, book.isHurried);
  return { lines, isHurried, history, isPaused, setPaused, clear: () => book.clear() };
};
