import { Capacitor } from "@capacitor/core";
import type { PushNotificationSchema } from "@capacitor/push-notifications";
import { inTime } from "@kestrin/client";
import { handOver } from "./handOver";
import { isNew } from "./handledOnce";
import { isPhone } from "./phone";

const answerWithin = 60_000;

/** A message as it came in. Any sender that knows this phone's token may have written its data. */
export interface PushMessage {
  readonly title: string;
  readonly text: string;
  readonly data: Readonly<Record<string, unknown>>;
}

export interface PushListener {
  /** The phone's address for messages, each time that the phone gives itself one. */
  token(token: string): unknown;
  /** Came while the app is open; the phone shows nothing by itself then. */
  received(message: PushMessage): unknown;
  /** Somebody tapped it, perhaps to start the app. */
  tapped(message: PushMessage): unknown;
}

const readMessage = ({ title, body, data }: PushNotificationSchema): PushMessage => {
  const content = (typeof data === "object" && data !== null ? data : {}) as Record<string, unknown>;
  const text = (value: unknown) => (typeof value === "string" ? value : "");
  // A message without a visible part of its own carries its words in the data.
  return { title: title ?? text(content["title"]), text: body ?? text(content["body"]), data: content };
};

// A plugin answers to every name: handed on by itself, a promise would take it for another promise.
const plugin = () => import("@capacitor/push-notifications");

/** Messages from the servers that reach the phone while the app is closed. No browser has their like here. */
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
      // Without an answer it would never be asked again, and no alarm reach this phone.
      return await inTime(promise, answerWithin);
    } finally {
      for (const listener of listeners) void listener.remove();
    }
  },

  /**
   * For messages that come while nobody sees the app: a "1" for each hour of the day in which they are silent. Without
   * any hours nobody is signed in, and none is shown.
   */
  setQuietHours: (hours: string) => handOver("quietHours", hours),

  /** Makes the token worthless, so that nothing arrives any more even when no server hears of it. */
  async unregister() {
    const { PushNotifications } = await plugin();
    await PushNotifications.unregister();
  },
};
export type Push = typeof push;
