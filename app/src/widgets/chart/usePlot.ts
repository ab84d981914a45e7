import { useLayoutEffect, useRef, useState, type RefObject } from "react";
import { useDark } from "@/config/themes/useDark";
import { zoneMark } from "@/platform/timeZone";
import { useLocale } from "@/utils/locale/locale";
import { sameJson } from "@/utils/sameJson";
import { libraryHook } from "../libraryHook";
import type { Drawing, Plot } from "./plot";

const usePlotLibrary = libraryHook(() => import("./plot"));

/** Draws `drawing` on a canvas that fills `box`. If the page renders again with equal data, nothing is redrawn. */
export function usePlot(box: HTMLElement | null, drawing: Drawing): RefObject<Plot | null> {
  const library = usePlotLibrary();
  const surroundings = [useDark(box), useLocale(), zoneMark()];
  const [[width, height], setSize] = useState([0, 0]);
  const plot = useRef<Plot>(null);
  const drawn = useRef<unknown>(null);

  useLayoutEffect(() => {
    if (!box) return;
    const measure = () => setSize([box.clientWidth, box.clientHeight]);
    const sizes = new ResizeObserver(measure);
    // The observer would report the first size a frame too late.
    measure();
    sizes.observe(box);
    return () => {
      sizes.disconnect();
      plot.current?.destroy();
      plot.current = drawn.current = null;
    };
  }, [box]);

  useLayoutEffect(() => {
    const wanted = [drawing, surroundings, width, height];
    if (!box || !library || !width || !height || sameJson(drawn.current, wanted)) return;
    drawn.current = wanted;
    plot.current?.destroy();
    plot.current = library.drawPlot(box, drawing, width, height);
  });

  return plot;
}
