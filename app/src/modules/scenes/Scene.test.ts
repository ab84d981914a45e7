/*
 * Checks that scenes survive reading and saving unchanged, and that single actions are read and
 * numbered correctly. Stored JSON goes through `Scene` or `SceneAction`, and the result is
 * compared with the app's form or with what would be sent back.
 */
import { describe, expect, it } from "vitest";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { Scene } from "./Scene";
import { SceneAction } from "./SceneAction";

const device = (method: string, params: unknown) => ({ type: "device", deviceId: "d", method, params });
/**
 * With a base of 0, the device's output 0 is the app's output 1.
 */
const fromZero = DeviceCapabilities.tryParse({ io_map: { out_rpc: "setRelay", out_base: 0 } })!;

describe("a scene", () => {
  const actions = [
    device("setRelay", { index: 0, value: 1 }),
    { type: "delay", seconds: 5 },
    device("setWled", { id: 1, bri: 40 }),
    { type: "notify", message: "Good night" },
  ];

  // The backend's list may come as an array or as JSON text; both are saved as an array.
  it.each([[actions], [JSON.stringify(actions)]])("goes back as it was stored, waits included", (stored) => {
    const scene = Scene.fromBackend({ id: 7, actions: stored })!;
    expect(scene).toMatchObject({ id: "7", name: "Scene", icon: "home", color: "brand" });
    // The wait and the notification are kept as steps but aren't device actions.
    expect(Scene.actions(scene)).toHaveLength(2);
    expect(Scene.toBackendActions(scene, new Map([["d", fromZero]]))).toEqual(actions);
  });

  it.each(["not json", "{}"])("is not taken for empty when its actions are %s", (stored) => {
    expect(() => Scene.fromBackend({ id: "s", actions: stored })).toThrow("no list");
  });
});

describe("an action", () => {
  it.each([
    [device("SETDAC", { index: 2, value: 37.6 }), { kind: "dac", index: 2, level: 38 }],
    [device("setOutput", { index: "3", value: "true" }), { kind: "output", storedIndex: 3, value: true }],
    [device("setWled", { id: 1, on: 1 }), { kind: "output", value: true }],
    [device("setFlag", { value: "yes" }), { kind: "flag", index: 1, value: false }],
    [device("setSiren", { on: 1 }), { kind: "siren", value: true, seconds: 10 }],
  ])("is read from %j", (stored, expected) => {
    // An unknown method such as "setWled" is read as an output, and "yes" doesn't count as true.
    expect(SceneAction.fromBackendAction(stored)).toMatchObject(expected);
  });

  it("shows from 1 and travels in the device's own numbering", () => {
    const stored = SceneAction.fromBackendAction(device("setRelay", { index: 0 }));
    // Stored 0, minus base 0, plus 1, gives 1.
    expect(SceneAction.resolved(stored, fromZero).index).toBe(1);

    // Without `stored` the command is built anew, so output 2 travels as index 1.
    const made = { deviceId: "d", deviceName: "Dock", index: 2, value: true, level: 50, seconds: 10 };
    expect(SceneAction.toBackendAction({ ...made, kind: "output" }, fromZero)).toMatchObject({
      method: "setRelay",
      params: { index: 1, value: 1 },
    });
  });
});
