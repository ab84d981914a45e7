import { expect, test } from "vitest";
import { liveStatesFrom, Places } from "./Places";
import { outlineOf, siteTree } from "./siteTree";

const { sites, devices } = Places.fromJson({
  sites: [
    3,
    {
      id: 7,
      name: "Works",
      assets: [{ id: "gen", name: "Generator" }],
      areas: [
        {
          id: "hall",
          name: "Hall",
          areas: [{ id: "line", name: "Line", assets: [{ id: 1, name: "Filler", code: "FL-1" }] }],
        },
        { id: "shed", name: "Shed" },
      ],
    },
  ],
  devices: [
    { id: "a", name: "valve", site: "7", areaId: "line", model: "Pump-3" },
    { id: "b", name: "Alarm", site: "7", areaId: "line" },
    { id: "c", name: "Zone", site: "7", areaId: "line" },
    { id: "d", name: "Stray", site: "7", areaId: "of another site", profile: "Meter" },
    { id: "e", name: "Homeless pump", site: 7 },
  ],
});
const site = sites[0]!;

const shown = (query: string, ...opened: string[]) =>
  siteTree(outlineOf(site, devices), query, new Set(opened))?.rows.map((row) => {
    if (row.kind === "area") return `${row.area.name} ${row.count}`;
    return row.kind === "asset" ? row.asset.name : row.kind === "device" ? row.device.name : row.kind;
  });

const loose = ["notInArea", "Generator", "Stray"];
const line = ["Hall 3", "Line 3", "Filler", "Alarm", "valve", "Zone"];

test.each([
  ["", [], []],
  ["", ["7", "line"], ["downtime", "Hall 3", "Shed 0", ...loose]],
  ["", ["7", "hall", "line"], ["downtime", ...line, "Shed 0", ...loose]],
  [" PUMP ", [], ["Hall 3", "Line 3", "valve"]],
  ["fl-", [], ["Hall 3", "Line 3", "Filler"]],
  ["meter", ["hall"], ["notInArea", "Stray"]],
  [" ", [], [...line, ...loose]],
  ["a", [], ["Hall 3", "Line 3", "Alarm", "valve", ...loose]],
  ["shed", ["7"], undefined],
])("searched for %j with %j open, a site shows %j", (query, opened, rows) => {
  expect(shown(query, ...opened)).toEqual(rows);
});

test("a site counts all of its devices during a search, and none of another", () => {
  expect(siteTree(outlineOf(site, devices), "valve", new Set())?.count).toBe(4);
});

test("a list that is none fails the estate, at any depth", () => {
  expect(() => Places.fromJson({ sites: [{ areas: [{ assets: {} }] }] })).toThrow("no list");
});

test("only states that are words count", () => {
  const assets = { a: { state: "idle" }, b: { state: 3 }, c: "running" };
  expect([...liveStatesFrom({ assets })]).toEqual([["a", "idle"]]);
});
