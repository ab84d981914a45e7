import { isObject, type OrvantaClient } from "@kestrin/client";
import type { KestrinBackend } from "../brand/KestrinBackend";

interface Needs {
  readonly client: Pick<OrvantaClient, "getUserService">;
  readonly backend: Pick<KestrinBackend, "post" | "delete">;
  /** Where the brand backend stores the phones of an account; empty if it sends no messages. */
  readonly path: string;
}

/** Tells both servers where this phone's messages go. */
export class PushRegistration {
  readonly #needs: Needs;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** The phone counts as registered only with both servers, because half of the messages isn't enough. */
  async register(token: string) {
    const { client, backend, path } = this.#needs;
    const [platform, brand] = await Promise.allSettled([
      client.getUserService().saveMobileSession(token, { fcmTokenTimestamp: Date.now() }, { free: true }),
      path ? backend.post(path, { token, platform: "ANDROID" }, "free") : { serverReady: true },
    ]);
    return {
      registered: platform.status === "fulfilled" && brand.status === "fulfilled",
      serverReady:
        brand.status === "fulfilled" && !(isObject(brand.value) && brand.value["serverReady"] === false),
    };
  }

  async remove(token: string) {
    const { client, backend, path } = this.#needs;
    await Promise.allSettled([
      client.getUserService().removeMobileSession(token, { free: true }),
      path ? backend.delete(path, { token }, "free") : undefined,
    ]);
  }
}
