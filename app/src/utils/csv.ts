const startsFormula = /^[=+\-@\t\r]/;
const negativeNumber = /^-(?:\d+(?:\.\d*)?|\.\d+)(?:[eE][-+]?\d+)?$/;

type Cell = string | number | boolean | null | undefined;

/** A quoted cell. What a spreadsheet would run as a formula gets a quote mark in front and stays text. */
export const csvCell = (value: Cell): string => {
  const text = String(value ?? "");
  const safe = startsFormula.test(text) && !negativeNumber.test(text) ? `'${text}` : text;
  return `"${safe.replaceAll('"', '""')}"`;
};

export const toCsv = (header: readonly Cell[], rows: readonly (readonly Cell[])[]): string =>
  [header, ...rows].map((row) => row.map(csvCell).join(",")).join("\r\n");
