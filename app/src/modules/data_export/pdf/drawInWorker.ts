import { askWorker } from "@/utils/askWorker";
import type { PdfExportSpec } from "./renderTelemetryPdf";

type Bytes = Uint8Array<ArrayBuffer>;

/** Draws the report beside the page, which stays smooth and never loads the PDF library itself. */
export function drawInWorker(spec: PdfExportSpec, signal: AbortSignal): Promise<Bytes> {
  const worker = new Worker(new URL("./pdfWorker.ts", import.meta.url), { type: "module" });
  return askWorker(worker, spec, signal);
}
