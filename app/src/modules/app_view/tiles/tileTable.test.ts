/*
 * Checks that each catalogued kind outside the groups "reading" and "island" gets a loader other
 * than the one for an unknown name.
 */
import { expect, test } from "vitest";
import { kindRows } from "../kinds/catalogue";
import { groupOf } from "../kinds/kindGroups";
import { tileOf } from "./tileTable";

test("no kind falls back to the tile of a reading", () => {
  const kinds = [...kindRows.keys()].filter((kind) => !["reading", "island"].includes(groupOf(kind)));
  expect(kinds.filter((kind) => tileOf(kind) === tileOf("no such kind"))).toEqual([]);
});
