/*
 * Turns the platform's raw reply into a finished PDF inside a worker, which keeps parsing, merging
 * and drawing off the page's thread. `draw` takes the order, hands the table on from step to step,
 * and answers with the bytes and with what the report had to leave out. The last line registers it
 * as the worker's answer to an order.
 */
import { answerAsWorker } from "@/utils/answerAsWorker";
import {
  decodeReadings,
  mergeSeries,
  mostPdfRows,
  mostPoints,
  pdfRowsOf,
  timeText,
  type Readings,
} from "../telemetryTable";
import { renderTelemetryPdf } from "./renderTelemetryPdf";

export interface PdfOrder extends Readings {
  readonly deviceName: string;
  readonly from: number;
  readonly to: number;
}

export type DrawnPdf = Awaited<ReturnType<typeof draw>>;

// The report's font has Latin letters only, so its notes are English like the rest of it.
const pointsNote = `Showing the first ${mostPoints} points; narrow the range or keys for a complete export.`;
const rowsNote = `The report was capped at ${mostPdfRows} rows; export CSV for the full data set.`;

const draw = async ({ keys, reply, deviceName, from, to }: PdfOrder) => {
  const entries = await decodeReadings(reply);
  const table = mergeSeries(keys, entries);
  const { lines, isCapped } = pdfRowsOf(table);
  const bytes = await renderTelemetryPdf({
    deviceName,
    windowText: `${timeText(from)} - ${timeText(to)}`,
    generatedAt: timeText(Date.now()),
    keys,
    rows: lines,
    totalPoints: entries.length,
    note: [table.isCapped && pointsNote, isCapped && rowsNote].filter(Boolean).join(" "),
  });
  // The two limits are reported separately: 5001 values of one key give 5000 rows and `lacksRows`,
  // while `lacksPoints` stays false until a key reaches 50,000 points.
  return {
    bytes: new Uint8Array(bytes),
    rows: lines.length,
    lacksPoints: table.isCapped,
    lacksRows: isCapped,
  };
};

answerAsWorker(draw);
