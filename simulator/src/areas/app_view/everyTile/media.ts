/*
 * Lays out the tiles that show pictures, video and pages, along with the weather and a QR code.
 * The camera and page addresses are built from `origin`, so they follow wherever the simulator is
 * served. Only the weather needs a signal of its own, which is fitted to the line before two tiles
 * bind to it.
 */
import type { Devices } from "../../device/devices";
import { drift, HOUR } from "../../device/signals";
import { reading, zone, type Tile } from "../designing";

const SKIES = ["Clear", "Sunny", "Partly cloudy", "Light rain"];

/** `origin` is where the simulator's camera and pages are. */
export function mediaZone(devices: Devices, origin: string) {
  const line = devices.named("KC8-1001");
  line?.fit(({ seed }) => {
    const clouds = drift(seed, 3 * HOUR);
    // With a drift between -1 and 1 the sum runs from 0.01 to 3.99, so the index stays within the
    // four skies. A factor of 2 could reach 4, past the end.
    return { signals: { weather: { at: (time) => SKIES[Math.floor(2 + 1.99 * clouds(time))]! } } };
  });
  // `more` is spread last, so it can add to the shared options or replace them. The result has no
  // box; each use adds its own.
  const camera = (label: string, mode: string, path: string, more: object = {}) => ({
    type: "camera",
    label,
    opts: { mode, url: `${origin}/camera/${path}`, fit: "cover", ...more },
  });
  const tiles: Tile[] = [
    { ...camera("Yard, live", "mjpeg", "stream.mjpg"), box: [0, 0, 5, 5], phone: [0, 0, 12, 4] },
    {
      type: "weather",
      label: "Over the yard",
      box: [5, 0, 2, 2],
      phone: [0, 4, 6, 3],
      bind: reading(line, "weather"),
    },
    {
      type: "qrcode",
      label: "Visitors' Wi-Fi",
      box: [5, 2, 2, 3],
      phone: [6, 4, 6, 3],
      opts: { text: "WIFI:T:nopass;S:Plant visitors;;" },
    },
    {
      ...camera("Yard, every 2 s", "snapshot", "snapshot.jpg", { refreshSec: 2 }),
      box: [7, 0, 5, 5],
      phone: [0, 7, 12, 4],
      bind: reading(line, "weather"),
    },
    {
      ...camera("Last delivery", "video", "clip/yard.m3u8", { controls: true }),
      box: [0, 5, 4, 4],
      phone: [0, 11, 12, 4],
    },
    { ...camera("The camera's page", "embed", "page"), box: [4, 5, 4, 4], phone: [0, 15, 12, 4] },
    {
      type: "iframe",
      label: "Shift board",
      box: [8, 5, 4, 4],
      phone: [0, 19, 12, 4],
      opts: { url: `${origin}/intranet/shifts` },
    },
  ];
  return zone("zMedia", "Media", tiles, { icon: "📷" });
}
