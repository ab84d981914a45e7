import { decodePDFRawStream, type PDFArray, PDFDocument, PDFRawStream } from "pdf-lib";

/** The lines of text on each page of a report, in the order in which they were drawn. */
export async function pdfText(bytes: Uint8Array): Promise<string[][]> {
  const document = await PDFDocument.load(bytes);
  return document.getPages().map(({ node }) => {
    const streams = node.Contents() as PDFArray;
    const drawing = streams
      .asArray()
      .map((_, at) => Buffer.from(decodePDFRawStream(streams.lookup(at, PDFRawStream)).decode()).toString())
      .join("\n");
    return [...drawing.matchAll(/<([\dA-F]*)> Tj/g)].map(([, hex]) =>
      Buffer.from(hex!, "hex").toString("latin1"),
    );
  });
}
