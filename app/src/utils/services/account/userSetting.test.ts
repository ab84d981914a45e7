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

  world.simulator.trouble.requests({ path: "/api/user/settings", method: "GET", status: 500, times: 1 });
  await expect(pins.change(client, adding("c"))).rejects.toMatchObject({ status: 500 });
  expect(await pins.read(client)).toEqual(["a", "b"]);
});
