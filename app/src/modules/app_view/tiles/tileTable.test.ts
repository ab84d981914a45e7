import { expect, test } from "vitest";
import { kindRows } from "../kinds/catalogue";
import { groupOf } from "../kinds/kindGroups";
import { tileOf } from "./tileTable";

test("no kind falls back to the tile of a reading", () => {
  const kinds = [...kindRows.keys()].filter((kind) => !["symbol", "island"].includes(groupOf(kind)));
  const fallen = kinds.filter(
    (kind) => groupOf(kind) !== "reading" && tileOf(kind) === tileOf("no such kind"),
  );
  expect([kinds.length, fallen]).toEqual([111, []]);
});
