import { clamp } from "@/utils/round";
import type { EditorNow } from "../state/AppEditor";
import { margin, rectOf, type Point, type Stage } from "./geometry";

/**
 * Moves the tiles with the finger, while their outlines show the cells where they will land. It sets their styles
 * directly, without work for React. Without `travel`, the returned function ends this.
 */
export const dragPreviewOf = (now: EditorNow, { area, geometry }: Stage, ids: readonly string[]) => {
  const faces = [...area.querySelectorAll<HTMLElement>("[data-face]")].filter(({ dataset }) =>
    ids.includes(dataset["face"] ?? ""),
  );
  const rects = [...now.boxes].flatMap(([id, box]) =>
    ids.includes(id) ? rectOf(box, geometry, now.drawing.has(id)) : [],
  );
  const toStart = Math.min(...rects.map(({ start }) => start)) + margin;
  const toEnd =
    now.cols * geometry.column - Math.max(...rects.map(({ start, width }) => start + width)) + margin;
  const toTop = Math.min(...rects.map(({ top }) => top)) + margin;
  for (const face of faces) face.dataset["carried"] = faces.length === 1 ? "alone" : "together";

  return (travel: Point | undefined) => {
    const transform =
      travel &&
      `translate(${clamp(travel.x, -toStart, toEnd) * geometry.direction}px, ${Math.max(travel.y, -toTop)}px)`;
    for (const face of faces) {
      face.style.transform = transform ?? "";
      if (!travel) delete face.dataset["carried"];
    }
  };
};
