/*
 * Tests the keeper and its frames together: the queue that loads one page at a time, the recovery
 * of a late page, and the limit on kept pages. A false session records each frame and its ready
 * callback, so a test decides when a page has rendered.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { AppIslandKeeper } from "./AppIslandKeeper";

afterEach(() => vi.useRealTimers());

const setUp = () => {
  const keeper = new AppIslandKeeper();
  onTestFinished(() => keeper.dispose());
  const pages = new Map<string, { frame: HTMLIFrameElement; sayReady: () => void }>();
  const session = {
    serve(frame: HTMLIFrameElement, sayReady: () => void = () => undefined) {
      pages.set(frame.title, { frame, sayReady });
      return () => undefined;
    },
  };
  const show = (name: string) => {
    const place = document.body.appendChild(document.createElement("div"));
    const { island, letGo } = keeper.hold(`http://127.0.0.1:9/${name}`, session, place);
    island.start(name);
    // The same order as in the app: the frame must leave the place before the place leaves the
    // document.
    const leave = () => {
      letGo();
      place.remove();
    };
    return { state: () => island.state.getState(), leave };
  };
  const draw = async (name: string) => (await vi.waitUntil(() => pages.get(name))).sayReady();
  // Pages in the hidden store count as well, since that is in the document too.
  const alive = () => [...pages].filter(([, { frame }]) => frame.isConnected).map(([name]) => name);
  return { show, draw, alive };
};

test("one island loads at a time: until it is ready, goes away, or has had twelve seconds", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const { show, draw, alive } = setUp();
  const [a, b, c, d] = ["a", "b", "c", "d"].map(show);
  await vi.advanceTimersByTimeAsync(11_000);
  // A frame is made only when its turn comes, so b, c and d have none yet.
  expect(alive()).toEqual(["a"]);
  await draw("a");
  await vi.advanceTimersByTimeAsync(0);
  expect([a!.state(), b!.state(), c!.state()]).toEqual(["ready", "loading", "waiting"]);
  // b isn't ready, so leaving releases it, and the abort passes the turn to c.
  b!.leave();
  await vi.advanceTimersByTimeAsync(11_000);
  expect(alive()).toEqual(["a", "c"]);
  // This completes c's twelve seconds, and d gets its turn before c is known to have failed.
  await vi.advanceTimersByTimeAsync(1000);
  expect(d!.state()).toBe("loading");
  // No server stands behind its address.
  await expect.poll(c!.state).toBe("failed");
});

test("a page that came after it was given up isn't loaded again under whoever uses it", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  const server = vi.spyOn(globalThis, "fetch").mockRejectedValue(new TypeError("no network"));
  onTestFinished(() => server.mockRestore());
  const { show, draw, alive } = setUp();
  const slow = show("slow");
  await vi.advanceTimersByTimeAsync(12_000);
  await expect.poll(slow.state).toBe("failed");
  // Becoming ready also ends the watch for the page's return.
  await draw("slow");
  server.mockImplementation(async () => new Response());
  // The server answers from now on, yet nothing releases the frame, so the page in use keeps its
  // state.
  await vi.advanceTimersByTimeAsync(61_000);
  expect([slow.state(), alive()]).toEqual(["ready", ["slow"]]);
});

test("three pages stay alive, and more only while they are shown", async () => {
  const { show, draw, alive } = setUp();
  const names = ["a", "b", "c", "d"];
  const [a, b, c] = names.map(show);
  // In order, because each frame exists only after the one before it is ready.
  for (const name of names) await draw(name);
  expect(alive()).toEqual(names);
  for (const island of [a, b, c]) island!.leave();
  show("e");
  // Held in the same task as e, so a moves to the end before the deferred trim runs. The order is
  // then b, c, d, e, a: b and c go, which leaves three. A trim at once would have dropped a first.
  expect(show("a").state()).toBe("ready");
  await draw("e");
  expect(alive()).toEqual(["a", "d", "e"]);
});
