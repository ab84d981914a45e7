/*
 * Checks how single cells are quoted and kept from running as formulas, and how rows are joined.
 */
import { expect, test } from "vitest";
import { csvCell, toCsv } from "./csv";

// A leading minus stays only before a plain number: -4.5 is unchanged, but -1+2 gets the mark.
test.each([
  ["Pump 1", `"Pump 1"`],
  [`12" pipe`, `"12"" pipe"`],
  ["=SUM(A1:A9)", `"'=SUM(A1:A9)"`],
  ["+91 98450", `"'+91 98450"`],
  ["@home", `"'@home"`],
  ["\tcmd", `"'\tcmd"`],
  ["-", `"'-"`],
  ["-1+2", `"'-1+2"`],
  [-4.5, `"-4.5"`],
  [-1.5e-9, `"-1.5e-9"`],
  [0, `"0"`],
  [undefined, `""`],
  [null, `""`],
])("%j becomes %s", (value, cell) => {
  expect(csvCell(value)).toBe(cell);
});

test("rows are parted, not ended", () => {
  expect(toCsv(["Name", "Value"], [])).toBe(`"Name","Value"`);
  expect(toCsv(["Name"], [["Pump"], [7]])).toBe(`"Name"\r\n"Pump"\r\n"7"`);
});
