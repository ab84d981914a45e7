import { DeviceId, type OrvantaClient } from "@kestrin/client";
import type { DateRange } from "@/config/themes";
import { S } from "@/generated/S";
import { quietly } from "@/utils/requests";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { drawInWorker } from "./pdf/drawInWorker";
import { csvOf, mergeSeries, mostPdfRows, mostPoints, pdfRowsOf, timeText } from "./telemetryTable";

export type ExportFormat = "csv" | "pdf";

/** What was chosen when the button was pressed. The form may change meanwhile. */
export interface ExportOrder {
  readonly format: ExportFormat;
  readonly device: DeviceLite;
  readonly keys: readonly string[];
  readonly range: DateRange;
}

// The report's font has Latin letters only, so its notes are English like the rest of it.
const pointsNote = `Showing the first ${mostPoints} points; narrow the range or keys for a complete export.`;
const rowsNote = `The report was capped at ${mostPdfRows} rows; export CSV for the full data set.`;

/** The file with what there is to say of it; undefined when the window holds no data. */
export async function exportTelemetry(client: OrvantaClient, order: ExportOrder, signal: AbortSignal) {
  const { format, device, keys, range } = order;
  const entries = await client.getAttributeService().getTimeseries(
    DeviceId(device.id),
    keys,
    {
      startTs: range.from.getTime(),
      endTs: range.to.getTime(),
      limit: mostPoints,
      orderBy: "ASC",
      // As texts, values reach the file digit for digit.
      useStrictDataTypes: false,
    },
    quietly,
  );
  signal.throwIfAborted();
  if (entries.length === 0) return undefined;

  const table = mergeSeries(keys, entries);
  const name = `${device.name.replace(/[^\w-]/g, "_")}_${Date.now()}.${format}`;
  const notes = table.isCapped ? [S.dxeCapPoints] : [];
  if (format === "csv")
    return {
      file: { name, type: "text/csv", text: csvOf(table) },
      summary: S.dxeCsvDone(table.rows.length, keys.length),
      notes,
    };

  const { lines, isCapped } = pdfRowsOf(table);
  const bytes = await drawInWorker(
    {
      deviceName: device.name,
      windowText: `${timeText(range.from)} - ${timeText(range.to)}`,
      generatedAt: timeText(Date.now()),
      keys,
      rows: lines,
      totalPoints: entries.length,
      note: [table.isCapped && pointsNote, isCapped && rowsNote].filter(Boolean).join(" "),
    },
    signal,
  );
  return {
    file: { name, type: "application/pdf", bytes },
    summary: S.dxePdfDone(lines.length, keys.length),
    notes: isCapped ? [...notes, S.dxeCapPdf] : notes,
  };
}
