import type { FeedItem } from "./FeedItem";

/** One event, or a run of repeats with the newest first. */
export type FeedEntry = readonly [FeedItem, ...FeedItem[]];

const shortestRun = 4;

/** The events after `head` that repeat it. They may alternate between two texts, such as "on" and "off". */
const repeatsOf = (head: FeedItem, items: readonly FeedItem[], from: number): FeedItem[] => {
  if (head.deviceId === undefined) return [];
  const texts = new Set([head.text]);
  let end = from;
  for (let item = items[end]; item; item = items[++end])
    if (item.kind !== head.kind || item.deviceId !== head.deviceId || texts.add(item.text).size > 2) break;
  return items.slice(from, end);
};

/** The events of a day, with each long run of one device as a single entry. */
export const foldRepeats = (items: readonly FeedItem[]): FeedEntry[] => {
  const entries: FeedEntry[] = [];
  let place = 0;
  for (let head = items[place]; head; head = items[place]) {
    const run: FeedEntry = [head, ...repeatsOf(head, items, place + 1)];
    const entry: FeedEntry = run.length >= shortestRun ? run : [head];
    entries.push(entry);
    place += entry.length;
  }
  return entries;
};
