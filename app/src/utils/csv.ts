const startsFormula = /^[=+\-@\t\r]/;
const negativeNumber = /^-(?:\d+(?:\.\d*)?|\.\d+)(?:[eE][-+]?\d+)?$/;

/** A quoted cell. What a spreadsheet would run as a formula gets a quote mark in front and stays text. */
export const csvCell = (value: unknown): string => {
  const text = value === undefined || value === null ? "" : String(value);
  const safe = startsFormula.test(text) && !negativeNumber.test(text) ? `'${text}` : text;
  return `"${safe.replaceAll('"', '""')}"`;
};

export const toCsv = (header: readonly unknown[], rows: readonly (readonly unknown[])[]): string =>
  [header, ...rows].map((row) => row.map(csvCell).join(",")).join("\r\n");
