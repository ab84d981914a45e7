/*
 * Checks the feed without a page or a server: how repeats fold, how odd replies are read and which
 * wording is shown. Events are built with `readFeedItem`, so they carry the same defaults as real
 * ones.
 */
import { expect, test } from "vitest";
import { feedItemId, readFeedItem, readFeedPage } from "./FeedItem";
import { feedDetailLine, feedLine } from "./feedWording";
import { foldRepeats } from "./foldRepeats";

/** "A" is a command to device 1 with the text A. "A2" goes to device 2, "A-" to none, and "A!" is an alarm. */
const event = ([text, mark]: string) =>
  readFeedItem({
    text,
    kind: mark === "!" ? "alarm" : "command",
    deviceId: mark === "-" ? null : mark === "2" ? "2" : "1",
  });

// In "C A B A B C" the first C stands alone, because B would be a third text and C with A is
// shorter than four. A B A B then folds, and the last C ends it.
test.each([
  ["A B A B A", [5]],
  ["A A A", [1, 1, 1]],
  ["A B C A B C", [1, 1, 1, 1, 1, 1]],
  ["C A B A B C", [1, 4, 1]],
  ["A A A A A2 A A", [4, 1, 1, 1]],
  ["A A A! A A", [1, 1, 1, 1, 1]],
  ["A- A- A- A-", [1, 1, 1, 1]],
])("%s folds into entries of %j", (events, lengths) => {
  expect(foldRepeats(events.split(" ").map(event)).map(({ length }) => length)).toEqual(lengths);
});

test("an odd event spoils no page, and events without an id stay apart", () => {
  const { items, next } = readFeedPage({
    items: [7, { id: 12, at: 1e30, failed: "true", actor: 3, alarmId: "" }, { at: 5.9 }, { at: 6 }],
    nextBefore: "5",
  });
  // The 7 isn't an object and is dropped, so the event with id 12 comes first.
  expect(items[0]).toMatchObject({ id: "12", at: 0, kind: "device", failed: false, alarmId: undefined });
  expect(new Set(items.map(feedItemId)).size).toBe(3);
  // A text isn't taken for a time, so no further page is asked for.
  expect(next).toBeUndefined();
  expect(() => readFeedPage("<html>")).toThrow("The reply");
});

test("a phrase that is known is worded here; for any other the backend's text stands", () => {
  const known = readFeedItem({ text: "x", say: { key: "runFailed", values: { name: "Night lights" } } });
  const unknown = readFeedItem({ text: "Valve greased", say: { key: "greased" }, detail: "By hand" });
  expect([feedLine(known), feedDetailLine(known)]).toEqual(["Night lights failed", undefined]);
  expect([feedLine(unknown), feedDetailLine(unknown)]).toEqual(["Valve greased", "By hand"]);
});
