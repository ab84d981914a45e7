/*
 * Checks how versions are compared, and when AppUpdate asks the server or relies on its last
 * answer. `setUp` gives each test one storage and a changeable `world`; every `start` creates a
 * new AppUpdate on them, as a restart of the app would.
 */
import { memoryStorage, type LoginMobileInfo } from "@kestrin/client";
import { expect, test, vi } from "vitest";
import { AppUpdate } from "./AppUpdate";
import { updateNeed } from "./updateNeed";

// Places are compared as numbers, so 1.10.0 is newer than 1.9.9, and a missing place counts as 0,
// so 1.0 is older than 1.0.0.1.
test.each([
  ["1.0.0", { minimum: "1.0.0", latest: "1.0.0" }, "none"],
  ["1.0.0", {}, "none"],
  ["1.10.0", { minimum: "2.0.0", latest: "2.0.0" }, "required"],
  ["1.10.0", { minimum: "1.9.9", latest: "1.10.0" }, "none"],
  ["2.0.0", { minimum: "1.10.0", latest: "1.12.0" }, "none"],
  ["1.0.0", { minimum: "1.0.0", latest: "1.0.1" }, "available"],
  ["1.0", { latest: "1.0.0.1" }, "available"],
  ["1.0.0", { minimum: "1.1.0" }, "required"],
  // Such a version doesn't exist, so nobody could update to it.
  ["1.0.0", { minimum: "9.0.0", latest: "1.1.0" }, "available"],
] as const)("%s with %o: %s", (version, release, need) => {
  expect(updateNeed(version, release)).toBe(need);
});

const version = (major: number) => ({ major, minor: 0, maintenance: 0, suffix: "", snapshot: false });
const demands = (major: number): LoginMobileInfo => ({
  oAuth2ClientLoginInfos: [],
  versionInfo: { minVersion: version(major), latestVersion: version(major) },
});

const setUp = () => {
  const storage = memoryStorage();
  const world = {
    server: "https://one.example",
    load: vi.fn<() => Promise<LoginMobileInfo>>(async () => demands(2)),
  };
  // `server` and `load` look into `world` at each call, so a test can change them under a running
  // AppUpdate.
  const start = () =>
    new AppUpdate({ storage, version: "1.0.0", server: () => world.server, load: () => world.load() });
  return { world, start };
};

test("the server is asked once a day, and its answer outlives the app", async () => {
  vi.useFakeTimers();
  const { world, start } = setUp();
  const first = start();
  await Promise.all([first.check(), first.check()]);
  await first.check();
  expect(world.load).toHaveBeenCalledOnce();

  world.load.mockRejectedValue(new Error("offline"));
  const second = start();
  await second.init();
  expect(second.state.getState().need).toBe("required");
  // After 25 hours the answer is older than a day, so `check` asks again. The failed load throws
  // before anything is replaced, and "required" stays.
  vi.setSystemTime(Date.now() + 25 * 60 * 60 * 1000);
  expect(await second.check()).toBe(false);
  expect(second.state.getState().need).toBe("required");
  vi.useRealTimers();
});

test("what one server demands doesn't hold on another", async () => {
  const { world, start } = setUp();
  const update = start();
  await update.check();
  world.server = "https://two.example";
  world.load.mockResolvedValue(demands(1));
  const asking = update.check();
  // `read` clears the other server's answer before its first await, so "required" is gone even
  // while the new answer is loading.
  expect(update.state.getState().need).toBe("none");
  await asking;
  expect(update.state.getState().need).toBe("none");
  expect(world.load).toHaveBeenCalledTimes(2);
});
