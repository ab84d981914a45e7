/*
 * Checks which lines a `LogBook` keeps, in what order, and when it reports a hurry, then how its
 * lines are filtered and copied. Books are filled through `add` and `merge`, and what they show is
 * compared as plain texts.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { LogBook } from "./LogBook";
import { logAsText, shownLines } from "./logWording";

/**
 * Publishes first, because `read` gives the lines as they were last published, not those just
 * added.
 */
const texts = (book: LogBook) => {
  book.publish();
  return book.read().map(({ text }) => text);
};

/**
 * The book holds four lines at most, so a fifth pushes out the oldest.
 */
const bookOf = (...lines: [number, string][]) => {
  const book = new LogBook(4);
  for (const [ts, text] of lines) book.add(ts, text);
  return book;
};

test.each<[string, [number, string][], string]>([
  [
    "what is no newer is known",
    [
      [5, "a"],
      [5, "a"],
      [4, "b"],
      [6, "a"],
    ],
    "a a",
  ],
  [
    "an empty text is no line",
    [
      [1, ""],
      [2, "a"],
    ],
    "a",
  ],
  [
    "without a time a repeat is none, and later lines still count",
    [
      [0, "a"],
      [0, "a"],
      [7, "b"],
    ],
    "a b",
  ],
  [
    "one line that is dated a year ahead isn't the last",
    [
      [5, "a"],
      [Date.now() + 365 * 86_400_000, "b"],
      [6, "c"],
      [6, "c"],
    ],
    "a b c",
  ],
  [
    "the oldest go",
    [
      [1, "a"],
      [2, "b"],
      [3, "c"],
      [4, "d"],
      [5, "e"],
    ],
    "b c d e",
  ],
])("%s", (_, lines, held) => {
  expect(texts(bookOf(...lines)).join(" ")).toBe(held);
});

test("the history joins the lines that came meanwhile, each once", () => {
  const book = bookOf([3, "c"], [5, "e"]);
  book.merge([
    [1, "a"],
    [2, "b"],
    [3, "c"],
    [4, "d"],
  ]);
  // The line at 3 is already held and is not taken twice. That makes five lines from "a" to "e",
  // and the limit of four drops "a".
  expect(texts(book)).toEqual(["b", "c", "d", "e"]);
});

test("what was cleared doesn't come back, and what came in a pause is not kept", () => {
  const book = bookOf([2, "b"]);
  book.clear();
  book.merge([
    [1, "a"],
    [2, "b"],
  ]);
  // Refused, because clearing empties the book but keeps 2 as the newest time.
  book.add(2, "b");
  book.pause(true);
  book.add(3, "c");
  book.pause(false);
  // Refused too: the line at 3 was dropped in the pause, yet it moved the newest time on. Only the
  // line at 4 is new.
  book.add(3, "c");
  book.add(4, "d");
  expect(texts(book)).toEqual(["d"]);
});

test("more than ten lines a second are a hurry, until some seconds have passed", () => {
  // Only `performance` is faked, as the book measures its pace with that clock and not with the
  // times of the lines.
  vi.useFakeTimers({ toFake: ["performance"] });
  onTestFinished(() => void vi.useRealTimers());
  // The times rise from 1 to 40, so that no line is refused as a repeat although all texts are
  // equal.
  const book = bookOf(...Array.from({ length: 40 }, (_, at): [number, string] => [at + 1, "burst"]));
  const isHurriedAfter = (milliseconds: number) => {
    vi.advanceTimersByTime(milliseconds);
    book.publish();
    return book.isHurried();
  };
  expect(isHurriedAfter(0)).toBe(false);
  book.add(41, "burst");
  // The 41st line exceeds the 40 allowed within 4000 ms. After 3900 ms the burst still counts, and
  // after 4100 ms it has left the span.
  expect([isHurriedAfter(0), isHurriedAfter(3_900), isHurriedAfter(200)]).toEqual([true, true, false]);
});

test("the filter takes any case and never hides a line for having no level; the copy has local times", () => {
  // Month 4 is May. The time is built and printed in local time, so the expected text holds in any
  // time zone.
  const at = new Date(2024, 4, 1, 14, 3, 9, 20).getTime();
  const book = bookOf([1, "Pump failed"], [2, "valve ready"], [at, "PUMP runs"]);
  book.publish();
  // The query rules out "valve ready" and the levels rule out "Pump failed". "PUMP runs" stays
  // because it has no level.
  const shown = shownLines(book.read(), { query: " pump ", levels: ["info"] });
  expect(logAsText(shown, true)).toBe("2024-05-01T14:03:09.020  PUMP runs");
  expect(logAsText(shown, false)).toBe("PUMP runs");
});
