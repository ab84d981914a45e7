/*
 * Turns a height function into a filled SVG path for one tile, by sampling it on a grid and
 * tracing the cells where it is above zero. Neighbouring cells in a row that lie wholly above zero
 * become one rectangle, which keeps the path short; cells on the edge become small polygons.
 */
import { span, type Frame } from "./plane";

const STEP = 4;
/** One cell more on each side, so that an edge runs on into the next tile. */
const CELLS = 256 / STEP + 2;

/** An SVG path around all of a tile where `field` is above zero. */
export function regionAbove(frame: Frame, field: (x: number, y: number, finest: number) => number): string {
  const pixels = span(0, CELLS).map((index) => (index - 1) * STEP);
  const heights = pixels.map((y) =>
    pixels.map((x) => field(frame.x + x * frame.pixel, frame.y + y * frame.pixel, STEP * 1.5 * frame.pixel)),
  );
  let path = "";
  for (let row = 0; row < CELLS; row++) {
    let whole = 0;
    // The extra column past the end has no corners, so it closes a run that reaches the end of the
    // row.
    for (let column = 0; column <= CELLS; column++) {
      const corners = column < CELLS ? cornersOf(heights, column, row) : [];
      const above = corners.filter(({ height }) => height > 0).length;
      if (above === 4) {
        whole++;
        continue;
      }
      if (whole > 0)
        path += `M${pixels[column - whole]} ${pixels[row]}h${whole * STEP}v${STEP}h${-whole * STEP}Z`;
      whole = 0;
      if (above > 0) path += `M${partAbove(corners).join("L")}Z`;
    }
  }
  return path;
}

const CLOCKWISE = [
  [0, 0],
  [1, 0],
  [1, 1],
  [0, 1],
] as const;

const cornersOf = (heights: number[][], column: number, row: number) =>
  CLOCKWISE.map(([east, south]) => ({
    x: (column + east - 1) * STEP,
    y: (row + south - 1) * STEP,
    height: heights[row + south]![column + east]!,
  }));

const partAbove = (corners: ReturnType<typeof cornersOf>) =>
  corners.flatMap(({ x, y, height }, index) => {
    const next = corners[(index + 1) % 4]!;
    // From a height of 3 to one of -1 the share is 3 / 4 of the way. Between corners on the same
    // side it may divide by zero, but then the crossing isn't used.
    const share = height / (height - next.height);
    const crossing = `${(x + (next.x - x) * share).toFixed(2)} ${(y + (next.y - y) * share).toFixed(2)}`;
    return [...(height > 0 ? [`${x} ${y}`] : []), ...(height > 0 === next.height > 0 ? [] : [crossing])];
  });
