/*
 * Turns a plant's history into shift reports. A shift is first resolved to a period, `reportOf`
 * gathers its figures and events, and `asCsv` or `asPdf` lays out that same data, so both formats
 * agree.
 */
import { DAY, HOUR, round } from "../../device/signals";
import { average, type History } from "./history";
import type { Tag } from "./tags";

/**
 * Must stay in order of time, because `finishedShifts` reverses the list without sorting it. At
 * 15:00 it gives today's early shift, then yesterday's night, late and early ones.
 */
export const SHIFTS = [
  { name: "Early", start: "06:00" },
  { name: "Late", start: "14:00" },
  { name: "Night", start: "22:00" },
];

type Worked = NonNullable<ReturnType<typeof shiftOn>>;

/** A shift of a day, in the panel's local time. */
export function shiftOn(date: string, name: string) {
  // An unknown name or a malformed date makes the text unparsable, which gives NaN and so
  // undefined. Without a zone the time counts as local. The night shift ends at 06:00 on the next
  // day.
  const from = Date.parse(`${date}T${SHIFTS.find((shift) => shift.name === name)?.start}`);
  return Number.isNaN(from) ? undefined : { title: `${date} ${name}`, from, to: from + 8 * HOUR };
}

/**
 * The Swedish format is year, month, day with hyphens, as `shiftOn` needs it.
 */
const dayOf = (time: number) => new Date(time).toLocaleDateString("sv");

/** The newest first. */
export const finishedShifts = (now: number) =>
  [3, 2, 1, 0]
    .flatMap((back) => SHIFTS.map(({ name }) => shiftOn(dayOf(now - back * DAY), name)!))
    .filter(({ to }) => to <= now)
    .toReversed()
    .slice(0, 4);

type Report = ReturnType<typeof reportOf>;

/**
 * A full shift is sampled every 30 seconds: 8 hours in 960 steps. Tags without a recorded sample
 * are left out, which also keeps the minimum, maximum and average from working on an empty list.
 */
export function reportOf(history: History, tags: readonly Tag[], { title, from, to }: Worked) {
  const rows = tags
    .filter((tag) => tag.history && tag.area !== "coil")
    .map((tag) => ({ tag, values: to > from ? history.samples(tag, from, to, 960) : [] }))
    .filter(({ values }) => values.length > 0)
    .map(({ tag, values }) => ({
      tag,
      values,
      figures: [Math.min(...values), round(average(values), 2), Math.max(...values), values.at(-1)!],
    }));
  const events = history
    .events(tags, from, to)
    .map(({ at, tag, kind, event, by = "" }) => [new Date(at).toISOString(), tag, kind, event, by]);
  return { title, rows, events };
}

export const asCsv = ({ rows, events }: Report) =>
  Buffer.from(
    [
      ["Tag", "Name", "Units", "Lowest", "Average", "Highest", "Last"],
      ...rows.map(({ tag, figures }) => [tag.id, tag.name, tag.units, ...figures]),
      [],
      ["Time", "Tag", "Alarm", "Event", "By"],
      ...events,
    ]
      .map((row) => `${row.join(",")}\r\n`)
      .join(""),
  );

/** Each tag with its figures and its curve, then the alarms. */
export async function asPdf({ title, rows, events }: Report) {
  const { PDFDocument, rgb } = await import("pdf-lib");
  // Keeps pdf-lib from writing the current time into the file.
  const pdf = await PDFDocument.create({ updateMetadata: false });
  let page = pdf.addPage();
  let y = page.getHeight() - 60;
  const write = (text: string, size: number, height: number) => {
    // PDF heights count from the bottom, so `y` falls as the page fills. Text moves to a new page
    // unless its whole height fits above a margin of 30; the 80 for a tag includes room for its
    // curve.
    if (y < height + 30) [page, y] = [pdf.addPage(), page.getHeight() - 60];
    page.drawText(text, { x: 40, y, size });
    y -= height;
  };
  write(`Shift report ${title}`, 18, 40);
  for (const { tag, values, figures } of rows) {
    const [low = 0, mean, high = 0, last] = figures;
    write(
      `${tag.name} (${tag.units}): lowest ${low}, average ${mean}, highest ${high}, last ${last}`,
      10,
      80,
    );
    // Scales the curve to 515 by 50, with the highest value at 0 since SVG counts downwards:
    // between 20 and 30, a value of 25 lies at 25. A constant signal would divide by zero, so it
    // uses 1 and becomes a flat line.
    const points = values.map(
      (value, at) => `${(at * 515) / values.length} ${(50 * (high - value)) / (high - low || 1)}`,
    );
    page.drawSvgPath(`M${points.join("L")}`, {
      x: 40,
      y: y + 72,
      borderColor: rgb(0.29, 0.42, 1),
      borderWidth: 0.6,
    });
  }
  for (const event of events) write(event.join("  "), 10, 16);
  return Buffer.from(await pdf.save());
}
