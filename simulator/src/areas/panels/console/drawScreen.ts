/**
 * Draws a panel's screen as an SVG text of 1280 by 800 units, from a scene that says what is on
 * it. An alert covers everything else; after it come the screen saver and the lock, and only then
 * the page of the current source. Small helpers return the markup of single shapes and texts,
 * which are joined in order, so later ones lie on top.
 */
export interface Alert {
  readonly title: string;
  readonly text: string;
  /** 0 is information, 1 a warning, 2 critical. */
  readonly sev: number;
}

interface Scene {
  readonly panel: string;
  readonly source: string;
  readonly state: string;
  readonly alert: Alert | undefined;
  readonly time: number;
}

const COLOURS = ["#4a6cff", "#ffb020", "#ff5a65", "#22c58b", "#7c5cff", "#18c8c8"];
/**
 * The keys must equal the source's displayed name. A source without an entry gets a bar chart
 * instead.
 */
const TILES: Readonly<Record<string, readonly string[]>> = {
  Home: ["Line 1", "Boiler room", "Offices", "Chill room", "Freezer room", "Scenes"],
  Devices: [
    "Packing line",
    "Boiler pump",
    "Reception light",
    "Office climate",
    "Energy meter",
    "Freezer fan",
  ],
};

/**
 * Markup characters and those beyond Latin-1 become numeric references, so "R&D" turns into
 * "R&#38;D"; control characters become spaces. `more` goes in as it is and must be valid
 * attributes.
 */
const words = (text: string, x: number, y: number, size: number, more = "") =>
  `<text x="${x}" y="${y}" font-size="${size}" ${more}>${text.replaceAll(/[^ -~\u00a0-\u00ff]|[<>&]/g, (letter) => (letter < " " ? " " : `&#${letter.charCodeAt(0)};`))}</text>`;
const centred = (text: string, y: number, size: number) => words(text, 640, y, size, 'text-anchor="middle"');
const box = (x: number, y: number, width: number, height: number, fill: string, radius = 24) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;

/**
 * Three to a row: tile 4 lands in column 1 of row 1, at x 452 and y 460. The colour is taken by
 * position, so a page can have no more tiles than there are colours.
 */
const tile = (name: string, at: number) => {
  const [x, y] = [48 + (at % 3) * 404, 140 + Math.floor(at / 3) * 320];
  return (
    box(x, y, 376, 292, "#1b2238") +
    box(x + 32, y + 32, 72, 72, COLOURS[at]!, 20) +
    words(name, x + 32, y + 248, 38)
  );
};
const bar = (at: number) => {
  const height = 260 + 180 * Math.sin(at * 0.9);
  return box(96 + at * 92, 700 - height, 64, height, COLOURS[0]!, 10);
};

function content({ panel, source, state, alert, time }: Scene) {
  const clock = new Date(time).toTimeString().slice(0, 5);
  if (alert)
    return [
      box(120, 150, 1040, 500, "#1b2238"),
      box(120, 150, 1040, 20, COLOURS[alert.sev] ?? COLOURS[0]!, 10),
      centred(alert.title, 320, Math.min(64, 1900 / alert.title.length)),
      centred(alert.text.slice(0, 64), 410, 32),
      box(520, 500, 240, 88, COLOURS[0]!),
      centred("OK", 558, 38),
    ];
  if (state === "saver") return [centred(clock, 480, 240)];
  if (state === "locked")
    return [
      '<path d="M585 320v-50a55 55 0 0 1 110 0v50" fill="none" stroke="#4a6cff" stroke-width="22"/>',
      box(550, 310, 180, 140, COLOURS[0]!),
      centred("Locked", 550, 60),
      centred(panel, 610, 30),
    ];
  return [
    words(source, 48, 92, 52),
    words(`${panel} · ${clock}`, 1232, 88, 30, 'text-anchor="end"'),
    ...(TILES[source]?.map(tile) ?? [
      box(48, 140, 1184, 612, "#1b2238"),
      ...Array.from({ length: 12 }, (_, at) => bar(at)),
    ]),
  ];
}

export const drawScreen = (scene: Scene) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1280 800" font-family="Roboto" fill="#f2f4fa">${box(0, 0, 1280, 800, "#0b1020", 0)}${content(scene).join("")}</svg>`;
