/*
 * Puts a simulated Capacitor bridge into the page, so that the web app takes itself to be in its
 * Android package. The app's calls go through `nativePromise` to the functions in `natives`, and
 * its listeners are collected by `nativeCallback`; HTTP requests leave the page and are made by
 * Node. `runOnPhone` has to come before the page is opened, because its script runs at each load.
 * What is kept on `window` starts afresh then, while tokens, stored keys and the starting button
 * stay in `localStorage`. The returned functions read that state or raise events as the phone
 * would.
 */
import type { Page } from "@playwright/test";

interface NativeRequest {
  readonly url: string;
  readonly method: string;
  readonly headers: Record<string, string>;
  readonly data?: string;
}

/** Returns replies like the phone's native HTTP: JSON decoded, failures as text, all else as base64. */
const nativeHttp = (port: number) => async (request: NativeRequest) => {
  const { url, method, headers, data = null } = request;
  // The app's fixed address is swapped for the port of this test's server; other addresses stay as
  // they are. Redirects aren't followed, so the app gets their status itself.
  const reply = await fetch(url.replace("localhost:4600", `127.0.0.1:${port}`), {
    method,
    headers,
    body: data,
    redirect: "manual",
  });
  const body = Buffer.from(await reply.arrayBuffer());
  // An empty body is left out, since parsing it would throw. A failure with a JSON body is still
  // decoded, so only other failures arrive as text.
  const isJson = body.length > 0 && reply.headers.get("content-type")?.includes("application/json");
  const content = isJson
    ? (JSON.parse(String(body)) as unknown)
    : body.toString(reply.ok ? "base64" : "utf8");
  return { status: reply.status, headers: Object.fromEntries(reply.headers), data: content };
};

/** Makes the page run as in the phone's package. Plugins that aren't native here use their form for browsers. */
export const runOnPhone = async (page: Page, { port }: { port: number }, launchUrl = "") => {
  // Comes before the script below, which looks the function up on `window` while it builds its
  // table.
  await page.exposeFunction("nativeHttp", nativeHttp(port));
  // The function is sent to the page as text, so it can use nothing from this module but the
  // address passed in.
  await page.addInitScript((url) => {
    // The app learns what started it once it listens, at each load. That is also what happens when people return from
    // the list of recent apps.
    const retained = new Map<string, object>();
    if (url) retained.set("appUrlOpen", { url });
    // Not removed once read, so the button counts as the start at every later load too.
    const button = localStorage.getItem("phone_button");
    if (button) retained.set("localNotificationActionPerformed", JSON.parse(button) as object);
    const phoneEvent = (name: string, event: object) =>
      listeners.get(name)?.forEach((listener) => listener(event));
    // Counts from 1 while nothing is stored, so the first token is `phone-1`.
    const tokenNumber = () => Number(localStorage.getItem("phone_token") ?? 1);
    // Plugin, then method, then what it does. The headers below are derived from this table, so a
    // method added here is announced to the app as well. One that throws becomes a rejected
    // promise, because `nativePromise` is async.
    const natives: Record<string, Record<string, (options: Record<string, string>) => unknown>> = {
      App: {
        getInfo: () => ({ id: "com.kestrin.app", version: "1.0.0", build: "1" }),
        getLaunchUrl: () => url && { url },
      },
      // Whoever holds the phone counts as its owner, until a test says otherwise.
      BiometricAuthNative: {
        checkBiometry: () => ({ isAvailable: false, biometryTypes: [], deviceIsSecure: true }),
        internalAuthenticate: () => {
          if (Reflect.get(window, "isStranger")) throw new Error("not recognised");
        },
      },
      CapacitorHttp: { request: Reflect.get(window, "nativeHttp") },
      SecureStorage: {
        // The phone's key store outlives the page.
        internalGetItem: ({ prefixedKey = "" }) => {
          // While a fault is set, reading fails for each key, not just one. Writing still works,
          // and removing any key ends the fault.
          const fault = localStorage.getItem("phone_keys_fault");
          if (fault) throw new Error(`An OS error occurred (${fault})`);
          return { data: localStorage.getItem(prefixedKey) };
        },
        internalSetItem: ({ prefixedKey = "", data = "" }) => localStorage.setItem(prefixedKey, data),
        internalRemoveItem: ({ prefixedKey = "" }) => {
          localStorage.removeItem("phone_keys_fault");
          localStorage.removeItem(prefixedKey);
          return { success: true };
        },
      },
      LocalNotifications: {
        // `void` keeps the new length of the list from becoming the plugin's answer.
        createChannel: (channel) => void channels.push(channel),
        registerActionTypes: () => undefined,
        schedule: ({ notifications }) => {
          // Keeps two records: `notices` is everything ever scheduled since the load, `delivered`
          // what is still shown. A notice with an id already in use replaces the shown one but is
          // added to the first list again.
          notices.push(notifications);
          for (const notice of notifications as unknown as { id: number }[]) delivered.set(notice.id, notice);
        },
        getDeliveredNotifications: () => ({ notifications: [...delivered.values()] }),
        removeAllDeliveredNotifications: () => delivered.clear(),
        removeDeliveredNotificationsById: ({ ids }) => {
          for (const id of ids as unknown as number[]) delivered.delete(id);
        },
      },
      AppShortcuts: { set: () => undefined },
      AppWindow: { hidePreview: () => undefined, keepLandscape: () => undefined },
      WidgetBridgePlugin: {
        setItem: ({ key = "", value = "" }) => void (handedOver[key] = value),
        reloadTimelines: () => undefined,
      },
      PushNotifications: {
        checkPermissions: () => ({ receive: "granted" }),
        requestPermissions: () => ({ receive: "granted" }),
        // The token arrives as an event, not as the answer. It isn't retained, so the app has to
        // listen before it registers.
        register: () => phoneEvent("registration", { value: `phone-${tokenNumber()}` }),
        // It never reports that it could not reach the server.
        unregister: () => {
          // Giving up `phone-1` online makes the next registration yield `phone-2`. Offline the
          // number stays, and the call succeeds all the same.
          if (navigator.onLine) localStorage.setItem("phone_token", String(tokenNumber() + 1));
        },
      },
    };
    const listeners = new Map<string, ((event: object) => void)[]>();
    const channels: object[] = [];
    const handedOver: Record<string, string> = {};
    const notices: unknown[] = [];
    const delivered = new Map<number, object>();
    Object.assign(window, {
      CapacitorCustomPlatform: { name: "android" },
      Capacitor: {
        PluginHeaders: Object.entries(natives).map(([name, methods]) => ({
          name,
          methods: [
            ...Object.keys(methods).map((method) => ({ name: method, rtype: "promise" })),
            { name: "addListener", rtype: "callback" },
          ],
        })),
        nativePromise: async (plugin: string, method: string, options: Record<string, string>) =>
          natives[plugin]?.[method]?.(options),
        nativeCallback: (
          _: string,
          __: string,
          { eventName }: { eventName: string },
          listener: (event: object) => void,
        ) => {
          // Adds the listener first, then hands over a retained event. That is deleted before the
          // call, so only the first listener for a name gets it, once per load.
          listeners.set(eventName, [...(listeners.get(eventName) ?? []), listener]);
          const event = retained.get(eventName);
          retained.delete(eventName);
          if (event) listener(event);
        },
      },
      phone: { channels, handedOver, notices, delivered },
      phoneEvent,
      isHeard: (name: string) => listeners.has(name),
    });
  }, launchUrl);

  // Waits until the app listens for this event, because `phoneEvent` drops one that nobody hears.
  // If no listener ever comes, the wait times out and the test fails.
  const tell = async (name: string, event: object) => {
    await page.waitForFunction(
      (event) => (Reflect.get(window, "isHeard") as (name: string) => boolean)(event),
      name,
    );
    await page.evaluate(
      ([name, event]) => (Reflect.get(window, "phoneEvent") as (...event: unknown[]) => void)(name, event),
      [name, event] as const,
    );
  };
  // Each call of `schedule` adds a list of its own, so two calls with one notice each come out as
  // one list of two. Channels are single objects, which `flat` leaves alone.
  const shown = (what: "channels" | "notices") =>
    page.evaluate((name) => (Reflect.get(window, "phone") as Record<string, object[]>)[name]!.flat(), what);
  return {
    channels: () => shown("channels"),
    /** What the widget reads, and the message service while the app is closed. */
    handedOver: () =>
      page.evaluate(
        () => (Reflect.get(window, "phone") as { handedOver: Record<string, string> }).handedOver,
      ),
    notices: () => shown("notices"),
    /** The titles of the notifications that are still shown. */
    inSight: () =>
      page.evaluate(() => {
        // The titles are picked out inside the page, so that a plain list of strings is returned
        // instead of the map.
        const { delivered } = Reflect.get(window, "phone") as { delivered: Map<number, { title: string }> };
        return Array.from(delivered.values(), ({ title }) => title);
      }),
    receive: ({ title, text: body, data }: { title: string; text: string; data: object }) =>
      tell("pushNotificationReceived", { title, body, data }),
    pressButton: (actionId: string, notification: object) =>
      tell("localNotificationActionPerformed", { actionId, notification }),
    /** From the next load on, a button of this notification counts as what started the app. */
    startBy: (actionId: string, notification: object) =>
      page.evaluate((press) => localStorage.setItem("phone_button", JSON.stringify(press)), {
        actionId,
        notification,
      }),
    /** Lasts until the app deletes the key. */
    breakKeyStore: (fault: string) =>
      page.evaluate((name) => localStorage.setItem("phone_keys_fault", name), fault),
    pressBack: () => tell("backButton", {}),
    openLink: (url: string) => tell("appUrlOpen", { url }),
    // Lasts until the next load, which starts with a new `window` and so with the owner again.
    heldBy: (who: "owner" | "stranger") =>
      page.evaluate((isStranger) => void Reflect.set(window, "isStranger", isStranger), who === "stranger"),
  };
};
