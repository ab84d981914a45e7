import { Capacitor } from "@capacitor/core";
import type { PushNotificationSchema } from "@capacitor/push-notifications";
import { inTime } from "@kestrin/client";
import { handOver } from "./handOver";
import { isNew } from "./handledOnce";
import { isPhone } from "./phone";

const answerWithin = 60_000;

/** A message as it arrived. Any sender that knows this phone's token may have written its data. */
export interface PushMessage {
  readonly title: string;
  readonly text: string;
  readonly data: Readonly<Record<string, unknown>>;
}

export interface PushListener {
  /** Called for each new push token of the phone. */
  token(token: string): unknown;
  /** Called while the app is open; the phone then shows nothing by itself. */
  received(message: PushMessage): unknown;
  /** Somebody has tapped the message, which may have started the app. */
  tapped(message: PushMessage): unknown;
}

const readMessage = ({ title, body, data }: PushNotificationSchema): PushMessage => {
  const content = (typeof data === "object" && data !== null ? data : {}) as Record<string, unknown>;
  const text = (value: unknown) => (typeof value === "string" ? value : "");
  // A message without a visible part of its own carries its words in the data.
  return { title: title ?? text(content["title"]), text: body ?? text(content["body"]), data: content };
};

// A plugin has a method for every name: returned by itself, a promise would take it for another promise.
const plugin = () => import("@capacitor/push-notifications");

/** Messages from the servers that reach the phone even while the app is closed. There is no equivalent for browsers. */
export const push = {
  /** A package that was built without the keys for messages leaves the plugin out. */
  isSupported: isPhone && Capacitor.isPluginAvailable("PushNotifications"),

  async isAllowed() {
    const { PushNotifications } = await plugin();
    return (await PushNotifications.checkPermissions()).receive === "granted";
  },

  /** Asks only people who haven't answered yet. */
  async askPermission() {
    const { PushNotifications } = await plugin();
    return (await PushNotifications.requestPermissions()).receive === "granted";
  },

  async listen(listener: PushListener) {
    const { PushNotifications } = await plugin();
    await PushNotifications.addListener("registration", ({ value }) => void listener.token(value));
    await PushNotifications.addListener(
      "pushNotificationReceived",
      (message) => void listener.received(readMessage(message)),
    );
    await PushNotifications.addListener("pushNotificationActionPerformed", ({ notification }) => {
      if (isNew(`message ${notification.id}`)) listener.tapped(readMessage(notification));
    });
  },

  /** The token that the phone has now. */
  async register(): Promise<string> {
    const { PushNotifications } = await plugin();
    const { promise, resolve, reject } = Promise.withResolvers<string>();
    const listeners = await Promise.all([
      PushNotifications.addListener("registration", ({ value }) => resolve(value)),
      PushNotifications.addListener("registrationError", ({ error }) => reject(new Error(error))),
    ]);
    try {
      await PushNotifications.register();
      // Without a time limit a missing answer would block all later calls, and no alarm would reach this phone.
      return await inTime(promise, answerWithin);
    } finally {
      for (const listener of listeners) void listener.remove();
    }
  },

  /**
   * For messages that arrive while the app isn't visible: a "1" for each hour of the day in which they are silent.
   * Without any hours nobody is signed in, and none is shown.
   */
  setQuietHours: (hours: string) => handOver("quietHours", hours),

  /** Invalidates the token, so that no messages arrive any more even if no server knows of it. */
  async unregister() {
    const { PushNotifications } = await plugin();
    await PushNotifications.unregister();
  },
};
export type Push = typeof push;
