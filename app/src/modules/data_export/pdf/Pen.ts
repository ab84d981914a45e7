import {
  beginText,
  endText,
  grayscale,
  moveText,
  PDFName,
  setFillingColor,
  setFontAndSize,
  showText,
  type Color,
  type PDFFont,
  type PDFPage,
} from "pdf-lib";

/** The standard fonts have the printable letters of Latin-1, and the library throws on any other. */
const latin1 = (text: string) => text.replace(/[^\u0020-\u007e\u00a0-\u00ff]/gu, "?");

/** Writes any text in one font, size and colour. */
export class Pen {
  readonly lineHeight: number;
  readonly #font: PDFFont;
  readonly #size: number;
  readonly #color: Color;
  readonly #widths = new Map<string, number>();

  constructor(font: PDFFont, size: number, color: Color = grayscale(0)) {
    this.#font = font;
    this.#size = size;
    this.#color = color;
    this.lineHeight = size * 1.2;
  }

  /** The width of a line from `wrap`, letter by letter, as it is drawn: the library's own function applies kerning. */
  widthOf(line: string): number {
    let sum = 0;
    for (const letter of line) {
      const width = this.#widths.get(letter) ?? this.#font.widthOfTextAtSize(letter, this.#size);
      this.#widths.set(letter, width);
      sum += width;
    }
    return sum;
  }

  /** At least one line. They break after a blank, or anywhere in a word that is wider than a line. */
  wrap(text: string, width: number): string[] {
    const lines: string[] = [];
    let [line, used] = ["", 0];
    for (const letter of latin1(text)) {
      const needed = this.widthOf(letter);
      while (line && used + needed > width) {
        const cut = line.lastIndexOf(" ") + 1 || line.length;
        lines.push(line.slice(0, cut));
        line = line.slice(cut);
        used = this.widthOf(line);
      }
      line += letter;
      used += needed;
    }
    return [...lines, line];
  }

  /** The page's own `drawText` would enter the font anew for each of 15,000 cells. */
  write(page: PDFPage, line: string, left: number, top: number) {
    page.node.setFontDictionary(PDFName.of(this.#font.name), this.#font.ref);
    page.pushOperators(
      beginText(),
      setFillingColor(this.#color),
      setFontAndSize(this.#font.name, this.#size),
      moveText(left, top - this.#size * 0.95),
      showText(this.#font.encodeText(line)),
      endText(),
    );
  }
}
