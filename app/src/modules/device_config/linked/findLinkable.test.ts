/*
 * Runs `findLinkable` against a small imitation of the platform, in which each device has a
 * pairing value or an error. The tests cover which devices count as ready, when a device is asked
 * individually, and when a failure has to reach the caller.
 */
import { expect, test } from "vitest";
import { findLinkable } from "./findLinkable";

/**
 * Devices by their id, each with its `ks_pair` or the failure to read that. The platform lists those in `listed`;
 * without that, queries fail.
 */
const search = (pairings: Record<string, unknown>, listed?: string[]) => {
  // The id serves as the name too, so the names in the results tell which devices were found.
  const items = Object.keys(pairings).map((id) => ({ id, name: id }));
  const getAttributeKvEntries = async ({ id }: { id: string }) => {
    if (pairings[id] instanceof Error) throw pairings[id];
    return [{ key: "ks_pair", value: pairings[id] }];
  };
  // Without `listed`, the `map` on undefined throws inside the async function and so rejects the
  // query. The search must then ask each device itself. Listed devices get the `ready` pairing,
  // whatever `pairings` says.
  const findEntityDataByQuery = async () => ({
    data: listed!.map((id) => ({
      entityId: { id },
      latest: { ATTRIBUTE: { ks_pair: { ts: 1, value: JSON.stringify(ready) } } },
    })),
    hasNext: false,
  });
  const backend = { get: async () => ({ items, total: items.length }) };
  const client = {
    getAttributeService: () => ({ getAttributeKvEntries }),
    getEntityQueryService: () => ({ findEntityDataByQuery }),
  };
  return findLinkable({ backend, client } as never, "self");
};

const ready = { ip: "10.0.0.2", token: "t", enabled: "1" };

test("offers the other devices that are ready to be linked", async () => {
  // Only `a`, given as JSON text, and `f`, given as an object, are ready; `f` has no port and gets
  // 80. The others are disabled, lack a token, hold broken JSON or can't be asked, and `self` is
  // the controller. The failure of `e` is ignored because others were found.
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

test("asks one by one only those that the platform doesn't list", async () => {
  // Asking `a` would throw, so finding it proves that its pairing came from the list. Port 81
  // proves that `b` was asked.
  const found = await search({ a: new Error("asked"), b: { ...ready, port: 81 } }, ["a"]);
  expect(found).toMatchObject([{ name: "a" }, { name: "b", port: 81 }]);
});

test("doesn't say that none is ready when one could not be asked", async () => {
  // `a` answers but isn't ready. An empty result would hide that `b` is unknown, so its error is
  // passed on.
  await expect(search({ a: {}, b: new Error("down") })).rejects.toThrow("down");
});
