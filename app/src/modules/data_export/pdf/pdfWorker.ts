import { renderTelemetryPdf, type PdfExportSpec } from "./renderTelemetryPdf";

addEventListener("message", ({ data }: MessageEvent<PdfExportSpec>) => {
  // The page hears of a reported error, but not of a rejected promise.
  renderTelemetryPdf(data).then((bytes) => postMessage(bytes, { transfer: [bytes.buffer] }), reportError);
});
