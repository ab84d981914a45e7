import { expect, test } from "vitest";
import { findLinkable } from "./findLinkable";

/** Devices by their id, each with its `ks_pair` or the failure to read that. */
const search = (pairings: Record<string, unknown>) => {
  const items = Object.keys(pairings).map((id) => ({ id, name: id }));
  const getAttributeKvEntries = async ({ id }: { id: string }) => {
    if (pairings[id] instanceof Error) throw pairings[id];
    return [{ key: "ks_pair", value: pairings[id] }];
  };
  const backend = { get: async () => ({ items, total: items.length }) };
  const client = { getAttributeService: () => ({ getAttributeKvEntries }) };
  return findLinkable({ backend, client } as never, "self");
};

const ready = { ip: "10.0.0.2", token: "t", enabled: "1" };

test("offers the other devices that are ready to be linked", async () => {
  const found = await search({
    a: JSON.stringify({ ...ready, host: "gate", port: 81 }),
    b: { ...ready, enabled: 0 },
    c: { ...ready, token: "" },
    d: "{",
    e: new Error("down"),
    f: ready,
    self: ready,
  });
  expect(found).toEqual([
    { name: "a", where: "gate.local · 10.0.0.2", ip: "10.0.0.2", port: 81, token: "t" },
    { name: "f", where: "10.0.0.2", ip: "10.0.0.2", port: 80, token: "t" },
  ]);
});

test("doesn't say that none is ready when one could not be asked", async () => {
  await expect(search({ a: {}, b: new Error("down") })).rejects.toThrow("down");
});
