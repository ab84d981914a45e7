/*
 * Checks against a simulated server that one member of the user's settings survives simultaneous
 * changes and failed reads.
 */
import { expect, test } from "vitest";
import * as read from "@/utils/read";
import { brandForTests } from "../brand/testing";
import { userSetting } from "./userSetting";

const world = brandForTests();
const pins = userSetting("pins", read.texts);
const adding = (pin: string) => (stored: string[]) => [...stored, pin];

test("changes at the same moment all count, and none is written over what could not be read", async () => {
  const { client, signIn } = world.startApp();
  await signIn();
  await Promise.all(["a", "b"].map((pin) => pins.change(client, adding(pin))));

  // The change for "b" has already read the member in this stay, so the empty body counts as a
  // failed read and "c" is not written.
  for (const reply of [{ status: 500 }, { status: 200, body: {} }]) {
    world.simulator.trouble.requests({ path: "/api/user/settings", method: "GET", times: 1, ...reply });
    await expect(pins.change(client, adding("c"))).rejects.toThrow(/wrong|without/);
  }
  expect(await pins.read(client)).toEqual(["a", "b"]);
});
