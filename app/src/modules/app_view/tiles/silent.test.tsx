/*
 * Renders a tile of every natively drawn kind for a device that went silent three days ago, and
 * expects all but a fixed list to say so. A further thermostat covers two devices in one tile,
 * where just the measuring one is silent.
 */
import { expect, test } from "vitest";
import { AppKind } from "../kinds/AppKind";
import { appDrawsNatively } from "../kinds/kindGroups";
import { widgetOf } from "../testing";
import { showTiles } from "./testing";

/** These show no device's present state, or are drawn by a map or a chart that ends where the device went offline. */
const ofNoPresent = ["multichart", "camera", "alarms", "iframe", "qrcode", "statetimeline", "statushistory"];
// The list must match exactly: a kind on it that starts to tell of silence fails the test too.
// Both sides are sorted, so the order here is free.
ofNoPresent.push("heatmap", "histogram", "pie", "image", "sitemap");

test("whatever its kind, a tile says that its device is silent", async () => {
  const bind = { deviceId: "d", channel: "x", rpc: "setOutput", index: 1 };
  const named = { ...bind, label: "Oven" };
  const opts = {
    rows: [named],
    series: [named],
    pins: [{ label: "Oven", bind, x: 5, y: 5, lat: 5, lng: 5 }],
  };
  // The kinds come from the catalogue, so a new one is tested without a change here. Its name is
  // also the tile's id, by which it is found later.
  const kinds = [...AppKind.keys()].filter((type) => appDrawsNatively(widgetOf(type)));
  const tiles = kinds.map((id) => widgetOf(id, { id, bind, opts }));
  // Its own device is online, but the one that measures for it isn't.
  const heating = { currentChannel: "x", currentDeviceId: "d" };
  tiles.push(widgetOf("thermostat", { id: "heating", bind: { ...bind, deviceId: "e" }, opts: heating }));
  const { live } = showTiles(tiles);
  // 72 hours are three days, which the tiles may word as "3d ago" or "3d 0h".
  const lostAt = Date.now() - 72 * 3_600_000;
  live.put("d:x", 21, lostAt);
  live.put("d:active", false, lostAt);
  live.put("d:lastActivityTime", lostAt, lostAt);
  live.put("e:x", 18, Date.now());

  const tileOf = (id: string) => document.querySelector(`[data-widget="${id}"]`);
  const isTold = (id: string) =>
    tileOf(id)?.querySelector("[data-offline]") ||
    /3 ?d( ago| 0h)|Offline|0 of 1 reporting/.test(tileOf(id)?.textContent ?? "");
  await expect
    .poll(() => kinds.filter((id) => !isTold(id)).toSorted(), { timeout: 30_000 })
    .toEqual(ofNoPresent.toSorted());
  // Waiting for 18 first shows that the readings have arrived; before that, the absence of 21
  // would prove nothing.
  await expect.poll(() => tileOf("heating")?.textContent, { timeout: 30_000 }).toContain("18");
  expect(tileOf("heating")?.textContent).not.toContain("21");
});
