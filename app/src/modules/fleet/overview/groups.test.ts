import { expect, test } from "vitest";
import { readGroups, writeGroups } from "./groups";

// A plain object would list "2" and "12" before "North", since keys that look like whole numbers
// come first, in ascending order. Comparing arrays makes the order count.
test("groups come back in the order in which they were saved, also those named by a number", async () => {
  let stored = "";
  const storage = {
    getItem: async () => stored,
    setItem: async (_: string, text: string) => void (stored = text),
  };
  const groups = new Map(["North", "12", 'The "old" ones', "2"].map((name) => [name, ["a", "b"]]));
  await writeGroups(storage, groups);
  expect([...(await readGroups(storage))]).toEqual([...groups]);
});
