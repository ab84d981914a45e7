/*
 * Checks the camera calls and their wording against a backend from `answering`, which replies with
 * the given object and keeps a list of the requests sent.
 */
import { expect, test } from "vitest";
import { settings } from "@/config/settings";
import { answering } from "@/utils/testing/answering";
import { CamerasApi } from "./CamerasApi";
import { clipLabel, statusLine } from "./cameraWording";

test("ids are encoded, and a path is one of the brand backend", async () => {
  // One reply serves all four calls, because each reads a key of its own.
  const { backend, sent } = answering({ live: "/live/1", picture: {}, recordings: [], pictures: [] });
  expect(await CamerasApi.watch(backend, "a/b c")).toBe(`${settings.brandUrl}/live/1`);
  expect(await CamerasApi.recordings(backend, "a/b")).toEqual([]);
  await CamerasApi.takePicture(backend, "a/b");
  await CamerasApi.forAlarm(backend, "a/b");
  // The slash in an id becomes `%2F`, so the id stays a single segment of the path.
  expect(sent).toEqual([
    "GET /api/cameras/a%2Fb%20c/watch",
    "GET /api/cameras/a%2Fb/recordings",
    "POST /api/cameras/a%2Fb/pictures",
    "GET /api/cameras/alarm/a%2Fb",
  ]);
  expect(CamerasApi.url("https://video.example/1")).toBe("https://video.example/1");
});

test("a reply without a stream or a picture is a failure", async () => {
  // Holds neither `live` nor `picture`, so both calls throw their own `TypeError`.
  const { backend } = answering({ id: "c" });
  await expect(CamerasApi.watch(backend, "c")).rejects.toThrow(TypeError);
  await expect(CamerasApi.takePicture(backend, "c")).rejects.toThrow(TypeError);
});

test.each([
  [{ stream: { live: true }, record: true }, true, "Streaming · Recording"],
  [{ stream: { live: false } }, true, "Starts when watched"],
  [{ record: true }, false, "Recording"],
  [{ enabled: false, record: true }, true, "Switched off"],
])("the status of %j", async (camera, video, line) => {
  // The rows pass through `list`, which fills in what they leave out: without `enabled` a camera
  // counts as switched on.
  const list = await CamerasApi.list(answering({ cameras: [camera], video }).backend);
  expect(list.cameras.map((one) => statusLine(one, list.video))).toEqual([line]);
});

test.each([
  [20, "1 min"],
  [90, "2 min"],
  [36_000, "600 min"],
])("a clip of %i seconds", (duration, length) => {
  // Built from local parts, as the label shows local time. Months count from 0, so 2 is March.
  const start = new Date(2026, 2, 5, 14, 30).getTime();
  expect(clipLabel({ start, duration, url: "" })).toBe(`14:30 · ${length}`);
});
