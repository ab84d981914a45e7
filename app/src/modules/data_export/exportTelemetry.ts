import type { OrvantaClient } from "@kestrin/client";
import type { DateRange } from "@/config/themes";
import { S } from "@/generated/S";
import { askWorker } from "@/utils/askWorker";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { fetchRawReadings } from "@/utils/services/device/fetchRawReadings";
import type { WrittenCsv } from "./csvWorker";
import type { DrawnPdf, PdfOrder } from "./pdf/pdfWorker";
import { mostPoints, type Readings } from "./telemetryTable";

export type ExportFormat = "csv" | "pdf";

/** What was chosen when the button was pressed. The form may change meanwhile. */
export interface ExportOrder {
  readonly format: ExportFormat;
  readonly device: DeviceLite;
  readonly keys: readonly string[];
  readonly range: DateRange;
}

// Workers write the files, so that the page stays responsive and doesn't load the PDF library.
const writeCsv = (readings: Readings, signal: AbortSignal) =>
  askWorker<WrittenCsv>(
    new Worker(new URL("./csvWorker.ts", import.meta.url), { type: "module" }),
    readings,
    signal,
  );
const drawPdf = (order: PdfOrder, signal: AbortSignal) =>
  askWorker<DrawnPdf>(
    new Worker(new URL("./pdf/pdfWorker.ts", import.meta.url), { type: "module" }),
    order,
    signal,
  );

/** The file and a message about it; undefined if the time range has no data. */
export async function exportTelemetry(client: OrvantaClient, order: ExportOrder, signal: AbortSignal) {
  const { format, device, keys, range } = order;
  const [from, to] = [range.from.getTime(), range.to.getTime()];
  const reply = await fetchRawReadings(client, device.id, {
    keys,
    from,
    to,
    limit: mostPoints,
    orderBy: "DESC",
    // As texts, values reach the file digit for digit.
    useStrictDataTypes: false,
  });
  signal.throwIfAborted();

  const name = `${device.name.replace(/[^\w-]/g, "_")}_${Date.now()}.${format}`;
  if (format === "csv") {
    const { text, rows, lacksPoints } = await writeCsv({ keys, reply }, signal);
    if (rows === 0) return undefined;
    return {
      file: { name, type: "text/csv", text },
      summary: S.dxeCsvDone(rows, keys.length),
      notes: lacksPoints ? [S.dxeCapPoints] : [],
    };
  }

  const { bytes, rows, lacksPoints, lacksRows } = await drawPdf(
    { keys, reply, deviceName: device.name, from, to },
    signal,
  );
  if (rows === 0) return undefined;
  return {
    file: { name, type: "application/pdf", bytes },
    summary: S.dxePdfDone(rows, keys.length),
    notes: [lacksPoints && S.dxeCapPoints, lacksRows && S.dxeCapPdf].filter((note) => note !== false),
  };
}
