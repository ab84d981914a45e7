/*
 * Runs the map in a real browser and judges it mostly by where markers end up in the window, or by
 * which tile addresses were requested. The expected pixels belong to a map 390 wide and 300 high,
 * whose middle is [195, 150]. Loading and camera moves take time, so results are polled. Where a
 * test steers the map, it uses the camera that `ref` hands out.
 */
import { createRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { MapMarker, MapView, type LatLng, type MapCamera } from "./MapView";

/**
 * Both lie on one latitude, 0.02 degrees apart. At zoom 13 the world is 256 * 2^13 pixels wide,
 * which makes that 116.5 pixels, and half as many at zoom 12.
 */
const depot = { lat: 20.6, lng: 78.95 };
const quay = { lat: 20.6, lng: 78.97 };
const map = page.getByRole("region", { name: "Places" });

/** Where a marker's middle is in the window. */
const placeOf = (name: string) => {
  const box = page.getByLabelText(name).query()?.getBoundingClientRect();
  return box && [Math.round(box.x + box.width / 2), Math.round(box.y + box.height / 2)];
};

let asked: string[];
beforeEach(() => {
  asked = [];
  // Tile requests are noted and then fail, so no tile server is needed. Vitest runs the function
  // returned below after each test.
  const fetched = vi.spyOn(window, "fetch").mockImplementation(async (address) => {
    asked.push(address as string);
    return new Response(null, { status: 500 });
  });
  return () => fetched.mockRestore();
});

test("it fits its places also without tiles, and leaves out one that can't be", async () => {
  const nowhere = { lat: 412, lng: 3 };
  show(
    <MapView label="Places" height={300} start={{ fit: [depot, nowhere, quay], padding: 30 }}>
      <MapMarker at={depot} label="Depot" />
      <MapMarker at={quay} label="Quay" />
      <MapMarker at={nowhere} label="Nowhere" />
    </MapView>,
  );
  // The padding puts the outer places at 30 and 390 - 30 = 360. Latitude 412 fails `isOnEarth`, so
  // that marker renders nothing.
  await expect
    .poll(() => ["Depot", "Quay", "Nowhere"].map(placeOf))
    .toEqual([[30, 150], [360, 150], undefined]);
});

test("squares that didn't come are asked for again", async () => {
  const waits = vi.spyOn(window, "setTimeout");
  const times = () => asked.filter((address) => address.endsWith("/tiles/13/5892/3616.png")).length;
  show(<MapView label="Places" height={300} start={{ center: depot, zoom: 13 }} />);
  // Finds the retry by its wait of 30 seconds. Calling it by hand spares the test that wait.
  const askAgain = () => waits.mock.calls.find(([, wait]) => wait === 30_000)?.[0];
  await expect.poll(askAgain).toBeDefined();
  expect(times()).toBe(1);
  (askAgain() as () => void)();
  await expect.poll(times).toBe(2);
});

test("a place comes out from under what covers it, and no further", async () => {
  const camera = createRef<MapCamera>();
  show(
    <MapView ref={camera} label="Places" height={300} start={{ fit: [depot, quay], padding: 30 }}>
      <MapMarker at={quay} label="Quay" />
    </MapView>,
  );
  await expect.poll(() => placeOf("Quay")).toEqual([360, 150]);
  // Allowed are x from 10 to 390 - 50 = 340 and y from 10 to 300 - 170 = 130. From [360, 150] the
  // map therefore pans by just [20, 20].
  camera.current!.reveal(quay, { top: 10, right: 50, bottom: 170, left: 10 });
  await expect.poll(() => placeOf("Quay")).toEqual([340, 130]);
});

test("zoom levels are those of the tiles; a tap on a marker and a double tap are no taps on the map", async () => {
  const taps: (LatLng | string)[] = [];
  show(
    <MapView label="Places" height={300} start={{ center: depot, zoom: 13 }} onTap={(at) => taps.push(at)}>
      <MapMarker at={depot} label="Depot" onTap={() => taps.push("Depot")} />
    </MapView>,
  );
  await expect.poll(() => asked).toContain("/forward/http/localhost:4600/tiles/13/5892/3616.png");
  await page.getByRole("button", { name: "Depot" }).click();
  await map.click({ position: { x: 295, y: 150 } });
  // The tap was at 295, 100 pixels right of the middle, which is about 0.017 degrees at zoom 13.
  const east = { lat: expect.closeTo(20.6, 3), lng: expect.closeTo(78.95 + (100 * 360) / 256 / 2 ** 13, 3) };
  await expect.poll(() => taps).toEqual(["Depot", east]);
  await map.dblClick({ position: { x: 20, y: 20 } });
  await expect.poll(() => asked.some((address) => address.includes("/tiles/14/"))).toBe(true);
  // The double tap zoomed in around its own point. From there, 260 pixels down at zoom 14 are
  // about 0.021 degrees, so this tap is near 20.60. Had the double tap been reported, `taps[2]`
  // would be the northern place instead.
  await map.click({ position: { x: 20, y: 280 } });
  await expect.poll(() => taps.length).toBeGreaterThan(2);
  // The double tap was at 20.62.
  expect((taps[2] as LatLng).lat).toBeLessThan(20.61);
});

test("off screen it frees its context, and comes back where it was sent meanwhile", async () => {
  const camera = createRef<MapCamera>();
  const view = (hidden: boolean) => (
    <div hidden={hidden}>
      <MapView ref={camera} label="Places" height={300} start={{ center: depot, zoom: 13 }}>
        <MapMarker at={depot} label="Depot" />
        <MapMarker at={quay} label="Quay" />
      </MapView>
    </div>
  );
  const draw = show(view(false));
  await expect.poll(() => placeOf("Depot")).toEqual([195, 150]);
  const context = document.querySelector("canvas")!.getContext("webgl2")!;
  expect(context.isContextLost()).toBe(false);
  draw(view(true));
  await expect.poll(() => context.isContextLost()).toBe(true);
  // No map is attached now, so the camera keeps this move for the next one. It names no zoom, so
  // 13 stays and Depot ends at 195 - 116.5, rounded to 78.
  camera.current!.moveTo(quay);
  draw(view(false));
  await expect
    .poll(() => ["Depot", "Quay"].map(placeOf))
    .toEqual([
      [78, 150],
      [195, 150],
    ]);
});

test("a turned map offers the way back to north", async () => {
  show(<MapView label="Places" height={300} />);
  // The keys reach the map only once it has the focus.
  await map.click();
  await userEvent.keyboard("{Shift>}{ArrowLeft}{/Shift}");
  const compass = page.getByRole("button", { name: "Turn the map to north" });
  await compass.click();
  await expect.element(compass).not.toBeInTheDocument();
});

test("without WebGL it says so, and can try again", async () => {
  const refusing = vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(null);
  show(<MapView label="Places" height={300} />);
  await expect.element(page.getByRole("alert")).toHaveTextContent("Could not load this");
  refusing.mockRestore();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.element(map).toBeVisible();
  // A second canvas would mean that the failed attempt had left its own behind.
  expect(document.querySelectorAll("canvas")).toHaveLength(1);
});

test("markers keep their places while the map is moved and zoomed, also one that comes between", async () => {
  const camera = createRef<MapCamera>();
  const view = (withQuay: boolean) => (
    <MapView ref={camera} label="Places" height={300} start={{ center: depot, zoom: 13 }}>
      <MapMarker at={depot} label="Depot" />
      {withQuay && <MapMarker at={quay} label="Quay" />}
    </MapView>
  );
  const draw = show(view(false));
  await expect.poll(() => placeOf("Depot")).toEqual([195, 150]);
  camera.current!.moveTo(quay);
  await expect.poll(() => placeOf("Depot")).toEqual([78, 150]);
  // Quay is pinned after the marker layer has been shifted, so its offset must count from the
  // layer's origin, not from the window.
  draw(view(true));
  await expect.poll(() => placeOf("Quay")).toEqual([195, 150]);
  camera.current!.moveTo(quay, 12);
  await expect.poll(() => placeOf("Depot")).toEqual([137, 150]);
  expect(placeOf("Quay")).toEqual([195, 150]);
});
