/*
 * Carries out what a dashboard's page asks for by name and gives back an answer for each request.
 * A lookup finds the action, which checks its own arguments and throws when one is unusable. The
 * entry point at the end turns each throw into a failed answer. Addresses, calls and maps all pass
 * through one launcher, so the rules for schemes and the question before a call hold for them
 * alike.
 */
import type { JsonObject } from "@kestrin/client";
import { scanCode } from "@/core/scanner/scanCode";
import { setUpDevice } from "@/modules/provisioning/setUpDevice";
import { toDataUrl } from "@/platform/files/base64";
import { askForPosition, currentPosition } from "@/platform/position";
import { screenshotOf } from "@/platform/screenshot";
import { takePhoto } from "@/platform/files/takePhoto";
import * as read from "@/utils/read";
import { bridgeNames } from "@/utils/services/session/bridgeNames";
import { UrlAction } from "./UrlAction";

export type Answer =
  | { readonly ok: true; readonly value: unknown }
  | { readonly ok: false; readonly error: string };

/** Gives null when people left without a result. */
type Action = (args: JsonObject, frame: HTMLElement) => Promise<unknown>;

/**
 * Only undefined is refused; an empty text passes. The message reaches the page as the answer's
 * error.
 */
const needed = <T>(value: T | undefined, name: string): T => {
  if (value === undefined) throw new TypeError(`${name} is missing or wrong`);
  return value;
};

const degrees = (args: JsonObject, name: string, most: number) => {
  // The limits are included: a latitude of 90 passes and 91 is refused. NaN fails the comparison
  // and is refused too.
  const value = read.numeric(args[name]);
  return needed(value !== undefined && Math.abs(value) <= most ? value : undefined, name);
};

/** Under a sheet or the app's lock, or in the background, people wouldn't know who is asking. */
export const isInView = (frame: HTMLElement) =>
  frame.isConnected && document.visibilityState === "visible" && !document.querySelector("dialog:modal");

/**
 * Leaves out `declined`, so the page can't tell a refused call from an address that nothing could
 * open.
 */
const launch = async (address: string) => ({ launched: (await UrlAction.tryLaunch(address)).launched });

/**
 * The Record type makes the compiler demand an action for each name of the bridge.
 */
const actions: Record<keyof typeof bridgeNames.actions, Action> = {
  async location() {
    if ((await askForPosition()) !== "granted") throw new Error("The location was refused");
    const { latitude, longitude } = await currentPosition({ precise: true });
    return { latitude, longitude };
  },

  scan: async () => (await scanCode()) ?? null,

  async photo() {
    const photo = await takePhoto();
    return photo ? toDataUrl(photo) : null;
  },

  async screenshot(_, frame) {
    const picture = await screenshotOf(frame);
    // While people took the picture, a sheet or the lock may have opened over the frame.
    if (!isInView(frame)) throw new Error("The dashboard is not in view");
    return toDataUrl(picture);
  },

  call({ phoneNumber }) {
    // Separators go first: "+49 (170) 123-45" becomes "+4917012345". The whole rest must then be 3
    // to 20 digits after an optional plus, so a code such as "**21*555#" throws instead of being
    // dialled.
    const number = read.asText(phoneNumber)?.replace(/[\s()./-]/g, "");
    return launch(`tel:${needed(number?.match(/^\+?\d{3,20}$/)?.[0], "phoneNumber")}`);
  },

  map(args) {
    // The place is given twice: 52.5 and 13.4 become "geo:52.5,13.4?q=52.5,13.4".
    const place = `${degrees(args, "latitude", 90)},${degrees(args, "longitude", 180)}`;
    return launch(`geo:${place}?q=${place}`);
  },

  async setUp(args) {
    const name = needed(read.text(args["name"]), "name");
    const text = (key: string) => read.asText(args[key]) ?? "";
    // Without a transport "ble" is taken, but an unknown one is an error rather than a reason to
    // fall back.
    const outcome = await setUpDevice({
      transport: needed(read.oneOf(args["transport"] ?? "ble", ["ble", "softap"]), "transport"),
      name,
      pop: text("pop"),
      deviceName: text("deviceName"),
      deviceSecretKey: text("deviceSecretKey"),
    });
    // An empty device name is answered with the name that was used for the setup.
    return outcome === "left" ? null : { deviceName: text("deviceName") || name };
  },

  link: ({ url }) => launch(needed(read.text(url), "url")),
};

/**
 * A Map finds only its own entries, so a name like "constructor" doesn't reach an inherited
 * property.
 */
const byName = new Map<unknown, Action>(
  Object.entries(bridgeNames.actions).map(([action, name]) => [
    name,
    actions[action as keyof typeof actions],
  ]),
);

/** Performs what a dashboard asks of the phone. Never fails, because the page waits for an answer. */
export const performAction = async (name: unknown, args: unknown, frame: HTMLElement): Promise<Answer> => {
  const action = byName.get(name);
  if (!action) return { ok: false, error: "Unknown action" };
  try {
    // The await keeps a rejected action inside this try; a bare return of the promise would let it
    // escape.
    return { ok: true, value: await action(read.object(args), frame) };
  } catch (error) {
    return { ok: false, error: error instanceof Error ? error.message : "The action failed" };
  }
};
