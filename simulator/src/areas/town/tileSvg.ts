/*
 * Draws one map tile as SVG text. tileSvg fetches the country around the frame once and passes it
 * to ground, streets and names, whose layers are stacked in that order, so that later ones cover
 * earlier ones. pathOf picks the shapes near the tile and joins them into one path, which area or
 * line turns into an element. The zoom decides what is shown at all, and `pixel`, the metres in
 * one pixel, turns real widths into drawn ones.
 */
import { buildingsOf, type Use } from "./blocks";
import { regionAbove } from "./contour";
import { countryAround, countryLinks } from "./country";
import { labelsAt, type Label } from "./labels";
import { seaDepth, woodiness } from "./land";
import { townPlan } from "./plan";
import { distance, type Frame, type Point } from "./plane";
import type { StreetKind } from "./roads";

const LAND = "#f3f1e9";
const WATER = "#a9d3ea";

const USE_COLORS: Record<Use, string> = {
  field: "#efedd9",
  meadow: "#e4edd4",
  homes: "#ebe8e2",
  shops: "#f3e6d8",
  works: "#e4e2e8",
  campus: "#f1e9cf",
  park: "#cbe6bd",
};

/** From bottom to top. A street is as wide as in life, but never thinner than its share of `thinnest`. */
const STREET_LOOKS: Record<
  StreetKind,
  { from: number; metres: number; weight: number; color: string; edge: string }
> = {
  lane: { from: 13, metres: 8, weight: 0.42, color: "#ffffff", edge: "#d8d4cb" },
  side: { from: 11, metres: 12, weight: 0.8, color: "#ffffff", edge: "#c9c4b8" },
  main: { from: 8, metres: 16, weight: 1.1, color: "#fdedb4", edge: "#dfc37d" },
  highway: { from: 8, metres: 21, weight: 1.35, color: "#fbcd8d", edge: "#dba35a" },
};

type Lines = readonly (readonly Point[])[];

/**
 * An empty path gives an empty string here and in `line`, so a layer with nothing on the tile adds
 * no element.
 */
const area = (path: string, color: string, more = "") =>
  path && `<path d="${path}" fill="${color}" ${more}/>`;
const line = (path: string, color: string, width: number, more = "") =>
  path && `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" ${more}/>`;

/** The paths of those `lines` that touch the tile, when drawn `metres` wide. */
function pathOf(frame: Frame, lines: Lines, end = "", metres = 0) {
  const reach = (points: readonly Point[]) =>
    points.reduce((most, point) => Math.max(most, distance(points[0]!, point)), 0);
  // Only the first point is tested, so the margin has to cover the rest of the shape. Up to 8
  // points, such as a street's five, 320 metres must be enough; a longer one, such as a pond with
  // 40, gets the distance to its farthest point.
  return lines
    .filter((points) => frame.shows(points[0]!, metres + (points.length > 8 ? reach(points) : 320)))
    .map((points) => frame.path(points) + end)
    .join("");
}

type Country = ReturnType<typeof countryAround>;

function ground(frame: Frame, country: Country) {
  const { zoom, pixel } = frame;
  const { blocks, river, ponds, piers, moles, walks } = townPlan();
  const near = zoom < 8 ? [] : blocks.filter(({ path }) => frame.shows(path[0]!, 320));
  const used = (...uses: Use[]) =>
    uses.map((use) =>
      area(
        pathOf(
          frame,
          near.filter((block) => block.use === use).map(({ path }) => path),
          "Z",
        ),
        USE_COLORS[use],
      ),
    );
  const buildings = zoom < 15 ? [] : near.flatMap(({ u, v, use }) => buildingsOf(u, v, use));
  // The order matters. Woods cover fields but lie under the built blocks. The pale shore starts 42
  // short of the waterline, and the sea painted next leaves just a strip of it. Piers and moles
  // come after the water, or it would hide them. The margins for river and moles, 40 and 10
  // metres, exceed half their widths of 68 and 18, so a line whose middle is off the tile still
  // shows its edge.
  return [
    zoom < 11 ? [] : used("field", "meadow"),
    area(regionAbove(frame, woodiness), "#d8e8c9"),
    area(
      pathOf(
        frame,
        country.map(({ edge }) => edge),
        "Z",
      ),
      "#e7e3dc",
    ),
    used("homes", "shops", "works", "campus", "park"),
    zoom < 12
      ? ""
      : area(
          regionAbove(frame, (x, y, finest) => seaDepth(x, y, finest) + 42),
          "#f6ecca",
        ),
    area(regionAbove(frame, seaDepth), WATER),
    zoom < 9 ? "" : line(pathOf(frame, river, "", 40), WATER, Math.max(1, 68 / pixel)),
    area(pathOf(frame, ponds, "Z"), WATER),
    area(pathOf(frame, piers, "Z"), USE_COLORS.works),
    line(pathOf(frame, moles, "", 10), LAND, 18 / pixel),
    zoom < 15 ? "" : line(pathOf(frame, walks), "#f4f6e8", Math.max(1, 3 / pixel)),
    area(
      pathOf(frame, buildings, "Z"),
      zoom < 16 ? "#e0dbd2" : "#dcd6cc",
      zoom < 17 ? "" : `stroke="#cbc3b6" stroke-width=".7"`,
    ),
  ];
}

function streets(frame: Frame, country: Country) {
  const { zoom, pixel } = frame;
  const plan = townPlan();
  // Grows by 1.42 with each zoom up to 16 and never falls below 0.8 pixels. At zoom 12 a main
  // road's 16 metres are less than half a pixel, so it is drawn 1.9 * 1.1 = 2.09 pixels wide
  // instead.
  const thinnest = Math.max(0.8, 1.9 * 1.42 ** (Math.min(zoom, 16) - 12));
  const near = plan.streets.filter(({ path }) => frame.shows(path[0]!, 320));
  // The entries keep the order of STREET_LOOKS, so highways end up on top. Rank 0 in the country
  // is drawn as a side street, 1 as a main road and 2 as a highway, whatever the zoom: `from`
  // holds back only the town's own streets.
  const kinds = Object.entries(STREET_LOOKS).map(([kind, look]) => {
    const rural = country
      .filter(({ rank }) => ["side", "main", "highway"][rank] === kind)
      .flatMap(({ roads }) => roads);
    // flatMap has made a new list, so this push leaves `country` as it was.
    if (kind === "main" && zoom >= 8) rural.push(...countryLinks());
    const own = zoom < look.from ? [] : near.filter((street) => street.kind === kind);
    return {
      look,
      width: Math.max(look.metres / pixel, thinnest * look.weight),
      path: pathOf(frame, [...rural, ...own.map(({ path }) => path)]),
      bridges:
        zoom < 14
          ? ""
          : pathOf(
              frame,
              own.filter(({ bridge }) => bridge).map(({ path }) => bridgeSpan(path)),
            ),
    };
  });
  const rails = zoom < 12 ? "" : pathOf(frame, plan.railway);
  // All edges come before all fills, so that streets run into each other at crossings without an
  // edge between them. Bridges go in between: 3 pixels wider than the fill, they cover the edges
  // and stay visible for 1.5 pixels on either side.
  return [
    line(rails, "#aeb0b8", zoom < 14 ? 1 : 3),
    zoom < 14 ? "" : line(rails, "#ffffff", 1.5, `stroke-dasharray="7 7" stroke-linecap="butt"`),
    kinds.map(({ path, look, width }) => line(path, look.edge, width + (zoom < 14 ? 0.8 : 1.5))),
    kinds.map(({ bridges, width }) => line(bridges, "#98948c", width + 3, `stroke-linecap="butt"`)),
    kinds.map(({ path, look, width }) => line(path, look.color, width)),
  ];
}

/** The part of a stretch that is over the water. */
function bridgeSpan(path: readonly Point[]): Point[] {
  // A point 65% of the way from `a` to `b`. On a path in quarters, the bridge thus begins at about
  // 16% of the stretch and ends at about 84%. Fewer than five points would make path[4] undefined.
  const toward = (a: Point, b: Point): Point => [a[0] * 0.35 + b[0] * 0.65, a[1] * 0.35 + b[1] * 0.65];
  return [toward(path[0]!, path[1]!), ...path.slice(1, 4), toward(path[4]!, path[3]!)];
}

function names(frame: Frame, country: Country) {
  // Places are in metres from the town's middle, so the limits of 70 and 64 pixels are multiplied
  // by `pixel`. Places of equal rank do not hide each other, while a larger one does even if its
  // own name is not shown.
  const settlements = country
    .filter(({ named }) => named)
    // Hides a name that is too close to that of a larger place.
    .filter(
      ({ at, rank }) =>
        Math.hypot(...at) > 70 * frame.pixel &&
        !country.some((other) => other.rank > rank && distance(at, other.at) < 64 * frame.pixel),
    )
    .map(({ name, at, fresh }): Label => ({
      text: name,
      at,
      size: fresh ? 11 : 13,
      color: fresh ? "#646a78" : "#3f4553",
    }));
  // Labels centred up to 80 pixels outside are kept, so a text across the border of two tiles is
  // drawn on both.
  return [...settlements, ...labelsAt(frame.zoom)]
    .filter(({ at }) => frame.shows(at, 0, 80))
    .map(({ text, at, size, color, angle = 0, spacing = 0, onWater }) => {
      const turned = `translate(${frame.toPixels(at).join(" ")}) rotate(${(angle * 180) / Math.PI})`;
      const halo = onWater
        ? ""
        : `stroke="#fff" stroke-opacity=".85" stroke-width="2.4" paint-order="stroke"`;
      // The text hangs from its baseline, so it is lowered by 0.35 of its size to centre it on the
      // point: 4.55 pixels at size 13.
      return `<text transform="${turned}" y="${size * 0.35}" font-size="${size}" letter-spacing="${spacing}" fill="${color}" ${halo}>${text}</text>`;
    });
}

export function tileSvg(frame: Frame): string {
  const country = countryAround(frame);
  // Each layer is a list that may hold further lists, one entry per use or kind of street; flat(2)
  // opens both levels before joining.
  const layers = [ground(frame, country), streets(frame, country), names(frame, country)];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256" stroke-linecap="round" stroke-linejoin="round"
    text-anchor="middle"><path d="M0 0h256v256H0Z" fill="${LAND}"/>${layers.flat(2).join("")}</svg>`;
}
