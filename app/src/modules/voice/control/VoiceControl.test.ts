/*
 * Tests the voice control from spoken words to the call that runs a scene, with a fake speech
 * recognition and a fake backend. `begin` opens a control, `say` waits until it listens and then
 * speaks, and the tests watch `post`, the state and the notices. The cases are mostly about
 * timing: closing, listening again or adding a scene between two steps.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import type { Services } from "@/core/context/services";
import { Commands } from "@/utils/services/device/Commands";
import { HeldBack } from "@/utils/services/kiosk/HeldBack";
import { VoiceControl } from "./VoiceControl";

/**
 * The recognition that was started last. Only `abort` clears it; the "end" that `say` sends
 * doesn't.
 */
const microphone: { open?: EventTarget | undefined } = {};

class Recognition extends EventTarget {
  start() {
    microphone.open = this;
  }
  stop() {}
  abort() {
    microphone.open = undefined;
  }
}

beforeEach(() => void vi.stubGlobal("SpeechRecognition", Recognition));
afterEach(() => void vi.unstubAllGlobals());

const say = async (transcript: string) => {
  await vi.waitFor(() => expect(microphone.open).toBeDefined());
  const { open } = microphone;
  // Nested as in the browser: a list of results, each with its alternatives.
  open?.dispatchEvent(Object.assign(new Event("result"), { results: [[{ transcript }]] }));
  open?.dispatchEvent(new Event("end"));
};

const after = <T>(milliseconds: number, value: T) =>
  new Promise<T>((over) => setTimeout(() => over(value), milliseconds));

/** With one scene. To run it takes until `fail` is called. */
const begin = (commands = new Commands()) => {
  // Replaced at every `post`. That is why `begin` returns a wrapper, which calls the current
  // function and not this empty one.
  let fail = () => {};
  const scenes = [{ id: "1", name: "Night" }];
  const post = vi.fn(() => new Promise((_, failed) => (fail = () => failed(new Error("down")))));
  const control = new VoiceControl({
    backend: { get: () => after(20, { scenes: [...scenes] }), post },
    commands,
  } as unknown as Services);
  return { control, scenes, post, fail: () => fail(), close: control.open() };
};

it("begins nothing for a sheet that is closed", async () => {
  const { close, post } = begin();
  await say("run night");
  close();
  // Longer than the 20 ms that the scenes take to load, so a command that still went ahead would
  // be noticed.
  await after(50, undefined);
  expect(post).not.toHaveBeenCalled();
});

it("tells of a failure also while it hears the next command", async () => {
  const { control, post, fail, close } = begin();
  await say("run night");
  await vi.waitFor(() => expect(post).toHaveBeenCalled());
  // The first run is still pending here, so its failure arrives during a later turn and has to
  // appear as a notice.
  control.listen();
  fail();
  await vi.waitFor(() =>
    expect(overlayStore.getState().notices.at(-1)?.message).toBe("Couldn’t run “Night”"),
  );
  expect(control.state.getState()).toMatchObject({ phase: "listening", feedback: undefined });
  close();
});

it("says at a wall that the PIN was missing, in place of what it was about to do", async () => {
  const wall = new Commands(
    () => Promise.reject(new HeldBack()),
    () => true,
  );
  const { control, post, close } = begin(wall);
  await say("run night");
  await vi.waitFor(() =>
    expect(control.state.getState().feedback).toEqual({ message: '"Night" needs the PIN', ok: false }),
  );
  expect(post).not.toHaveBeenCalled();
  close();
});

it("knows a scene that somebody has made since the last command", async () => {
  const { control, scenes, post, close } = begin();
  await say("run morning");
  await vi.waitFor(() => expect(control.state.getState()).toMatchObject({ phase: "idle" }));
  scenes.push({ id: "2", name: "Morning" });
  // Otherwise `say` could find the finished recognition at once and speak to that one.
  microphone.open = undefined;
  control.listen();
  await say("run morning");
  await vi.waitFor(() => expect(post).toHaveBeenCalledWith("/api/scenes/2/run", undefined, "free"));
  close();
});
