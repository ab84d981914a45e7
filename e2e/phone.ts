import type { Page } from "@playwright/test";

interface NativeRequest {
  readonly url: string;
  readonly method: string;
  readonly headers: Record<string, string>;
  readonly data?: string;
}

/** As the phone's HTTP gives replies: JSON decoded, failures as text, all else as base64. */
const nativeHttp = (port: number) => async (request: NativeRequest) => {
  const { url, method, headers, data = null } = request;
  const reply = await fetch(url.replace("localhost:4600", `127.0.0.1:${port}`), {
    method,
    headers,
    body: data,
    redirect: "manual",
  });
  const body = Buffer.from(await reply.arrayBuffer());
  const isJson = body.length > 0 && reply.headers.get("content-type")?.includes("application/json");
  const content = isJson
    ? (JSON.parse(String(body)) as unknown)
    : body.toString(reply.ok ? "base64" : "utf8");
  return { status: reply.status, headers: Object.fromEntries(reply.headers), data: content };
};

/** Has the page run as in the phone's package. What isn't native here is the browser's form of the plugin. */
export const runOnPhone = async (page: Page, { port }: { port: number }, launchUrl: string) => {
  await page.exposeFunction("nativeHttp", nativeHttp(port));
  await page.addInitScript((url) => {
    const keys = new Map<string, string>();
    const natives: Record<string, Record<string, (options: Record<string, string>) => unknown>> = {
      App: {
        getInfo: () => ({ id: "com.kestrin.app", version: "1.0.0", build: "1" }),
        getLaunchUrl: () => ({ url }),
      },
      // Whoever holds the phone is its owner, until a test says otherwise.
      BiometricAuthNative: {
        checkBiometry: () => ({ isAvailable: false, biometryTypes: [], deviceIsSecure: true }),
        internalAuthenticate: () => {
          if (Reflect.get(window, "isStranger")) throw new Error("not recognised");
        },
      },
      CapacitorHttp: { request: Reflect.get(window, "nativeHttp") },
      SecureStorage: {
        internalGetItem: ({ prefixedKey = "" }) => ({ data: keys.get(prefixedKey) ?? null }),
        internalSetItem: ({ prefixedKey = "", data = "" }) => void keys.set(prefixedKey, data),
      },
    };
    const listeners = new Map<string, (event: object) => void>();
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
        ) => void listeners.set(eventName, listener),
      },
      phoneEvent: (name: string, event: object) => listeners.get(name)?.(event),
      isHeard: (name: string) => listeners.has(name),
    });
  }, launchUrl);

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
  return {
    pressBack: () => tell("backButton", {}),
    openLink: (url: string) => tell("appUrlOpen", { url }),
    heldBy: (who: "owner" | "stranger") =>
      page.evaluate((isStranger) => void Reflect.set(window, "isStranger", isStranger), who === "stranger"),
  };
};
