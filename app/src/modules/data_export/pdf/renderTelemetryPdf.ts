/*
 * Lays out the telemetry report: a heading, a table of readings and an optional note. `Flow`
 * receives the content from top to bottom, and the pens fix the font, size and colour of each
 * part. The page callback and the main path share the flag `isInTable`, so the places where it
 * changes matter.
 */
import { grayscale, PDFDocument, rgb, StandardFonts } from "pdf-lib";
import { Flow, textWidth } from "./Flow";
import { Pen } from "./Pen";

/** All that a report says, in a form that can be sent to a worker. */
export interface PdfExportSpec {
  readonly deviceName: string;
  readonly windowText: string;
  readonly generatedAt: string;
  readonly keys: readonly string[];
  readonly rows: readonly (readonly [time: string, key: string, value: string])[];
  /** Also those beyond the last row. */
  readonly totalPoints: number;
  readonly note: string;
}

const grey = grayscale(97 / 255);
const lightGrey = grayscale(224 / 255);
const orange = rgb(239 / 255, 108 / 255, 0);
/**
 * The value column gets what the first two leave of the text width: 95 + 110 = 205.
 */
const widths = [95, 110, textWidth - 205];

export async function renderTelemetryPdf(spec: PdfExportSpec): Promise<Uint8Array> {
  const { deviceName, windowText, generatedAt, keys, rows, totalPoints, note } = spec;
  // Without this option pdf-lib enters its own producer name and the current dates.
  const document = await PDFDocument.create({ updateMetadata: false });
  document.setTitle(`${deviceName} telemetry export`);
  const regular = document.embedStandardFont(StandardFonts.Helvetica);
  const bold = document.embedStandardFont(StandardFonts.HelveticaBold);
  const small = new Pen(regular, 8, grey);
  const head = { pen: new Pen(bold, 8), widths, ground: lightGrey };
  const body = { pen: new Pen(regular, 7), widths };

  const flow = new Flow(document);
  const tableHead = () => flow.row(head, ["Timestamp", "Key", "Value"]);
  let isInTable = false;
  flow.onNewPage = () => {
    flow.text(small, `${deviceName} · telemetry export`);
    flow.space(8);
    if (isInTable) tableHead();
  };

  flow.text(new Pen(bold, 18), deviceName);
  flow.space(2);
  flow.text(new Pen(regular, 10, grey), `Telemetry export · ${windowText}`);
  flow.space(2);
  flow.text(small, `${rows.length} of ${totalPoints} point(s) · ${keys.length} key(s): ${keys.join(", ")}`);
  flow.text(small, `Generated ${generatedAt} by KESTRIN`);
  flow.space(10);

  tableHead();
  // Set after the first head, so that a page begun by that head doesn't draw it twice. Cleared
  // after the rows, so that a note on a new page has no column titles above it.
  isInTable = true;
  for (const row of rows) flow.row(body, row);
  isInTable = false;

  if (note) {
    flow.space(8);
    flow.text(new Pen(regular, 8, orange), note);
  }
  // Comes after all other text, when no more pages will be added.
  flow.numberPages(small);
  return document.save();
}
