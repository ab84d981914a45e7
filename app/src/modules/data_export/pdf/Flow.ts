import { PageSizes, rectangle, stroke, type Color, type PDFDocument, type PDFPage } from "pdf-lib";
import type { Pen } from "./Pen";

const [pageWidth, pageHeight] = PageSizes.A4;
const margin = 28;
const bottomMargin = 24;
/** Above the footer. */
const floor = bottomMargin + 14;
const padding = { x: 4, y: 2 };

export const textWidth = pageWidth - 2 * margin;

interface RowLook {
  readonly pen: Pen;
  readonly widths: readonly number[];
  /** A row with a background is a header, and centred. */
  readonly ground?: Color;
}

/** Lays text and table rows down A4 pages, and begins the next page where one is full. */
export class Flow {
  /** Draws what stands at the top of each further page. */
  onNewPage: () => void = () => undefined;
  readonly #document: PDFDocument;
  #page: PDFPage;
  #top = pageHeight - margin;

  constructor(document: PDFDocument) {
    this.#document = document;
    this.#page = document.addPage(PageSizes.A4);
  }

  space(points: number) {
    this.#top -= points;
  }

  /** Goes to the next page unless so many points are left. */
  #needs(points: number) {
    if (this.#top - points >= floor) return;
    this.#page = this.#document.addPage(PageSizes.A4);
    this.#top = pageHeight - margin;
    this.onNewPage();
  }

  text(pen: Pen, text: string) {
    for (const line of pen.wrap(text, textWidth)) {
      this.#needs(pen.lineHeight);
      pen.write(this.#page, line, margin, this.#top);
      this.space(pen.lineHeight);
    }
  }

  /** Pages break between rows. A value too long for that goes on in a further row. */
  row(look: RowLook, texts: readonly string[]) {
    const cells = texts.map((text, at) => look.pen.wrap(text, look.widths[at]! - 2 * padding.x));
    const mostLines = Math.floor((0.8 * pageHeight) / look.pen.lineHeight);
    while (cells.some((lines) => lines.length > 0))
      this.#cells(
        look,
        cells.map((lines) => lines.splice(0, mostLines)),
      );
  }

  #cells({ pen, widths, ground }: RowLook, cells: readonly string[][]) {
    const height = Math.max(...cells.map((lines) => lines.length)) * pen.lineHeight + 2 * padding.y;
    this.#needs(height);
    const y = this.#top - height;
    if (ground) this.#page.drawRectangle({ x: margin, y, width: textWidth, height, color: ground });
    let left = margin;
    for (const [at, lines] of cells.entries()) {
      const width = widths[at]!;
      const top = this.#top - (height - lines.length * pen.lineHeight) / 2;
      this.#page.pushOperators(rectangle(left, y, width, height), stroke());
      for (const [row, line] of lines.entries()) {
        const indent = ground ? (width - pen.widthOf(line)) / 2 : padding.x;
        pen.write(this.#page, line, left + indent, top - row * pen.lineHeight);
      }
      left += width;
    }
    this.space(height);
  }

  /** Last of all, when their number is known. */
  numberPages(pen: Pen) {
    const pages = this.#document.getPages();
    for (const [at, page] of pages.entries()) {
      const line = `Page ${at + 1} of ${pages.length}`;
      pen.write(page, line, margin + textWidth - pen.widthOf(line), bottomMargin + pen.lineHeight);
    }
  }
}
