import type { Box } from "../storage/Box";

/** The last good data of a page and when it was fetched, for the times when a load fails. */
export class OfflineCache {
  readonly #open: () => Promise<Pick<Box, "get" | "setAll" | "clear">>;
  readonly #stay: () => AbortSignal;

  constructor(
    open: () => Promise<Pick<Box, "get" | "setAll" | "clear">>,
    stay = () => new AbortController().signal,
  ) {
    this.#open = open;
    this.#stay = stay;
  }

  async put(key: string, data: unknown) {
    const stay = this.#stay();
    const text = JSON.stringify({ at: Date.now(), data });
    try {
      const box = await this.#open();
      // Otherwise data for a user who has signed out would stay for good.
      if (!stay.aborted) await box.setAll({ [key]: text });
    } catch (error) {
      console.debug(`offline cache: ${key} not kept:`, error);
    }
  }

  async get(key: string): Promise<{ at: Date; data: unknown } | undefined> {
    try {
      const text = await (await this.#open()).get(key);
      if (text === undefined) return undefined;
      const entry = JSON.parse(text) as { at?: unknown; data?: unknown } | null;
      return typeof entry?.at === "number" ? { at: new Date(entry.at), data: entry.data } : undefined;
    } catch (error) {
      console.debug(`offline cache: ${key} not read:`, error);
      return undefined;
    }
  }

  async delete(key: string) {
    await this.#open()
      .then((box) => box.setAll({ [key]: undefined }))
      .catch(() => undefined);
  }

  async clear() {
    await this.#open()
      .then((box) => box.clear())
      .catch(() => undefined);
  }
}
