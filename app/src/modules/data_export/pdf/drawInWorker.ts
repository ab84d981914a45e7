import type { PdfExportSpec } from "./renderTelemetryPdf";

type Bytes = Uint8Array<ArrayBuffer>;

/** Draws the report beside the page, which stays smooth and never loads the PDF library itself. */
export function drawInWorker(spec: PdfExportSpec, signal: AbortSignal): Promise<Bytes> {
  const worker = new Worker(new URL("./pdfWorker.ts", import.meta.url), { type: "module" });
  return new Promise<Bytes>((resolve, reject) => {
    const fail = () => reject(new Error("The report was not drawn"));
    worker.addEventListener("message", ({ data }: MessageEvent<Bytes>) => resolve(data));
    worker.addEventListener("error", fail);
    signal.addEventListener("abort", fail);
    worker.postMessage(spec, []);
  }).finally(() => worker.terminate());
}
