/*
 * Collects cookies, history state, both web storages, IndexedDB and caches inside the page, so
 * that a test can search one text for something that mustn't be there, or must.
 */
import type { Page } from "@playwright/test";

/**
 * Everything that the app has stored in the browser, as one text. Encrypted entries are read with the app's own key.
 */
export const readDeviceStorage = (page: Page): Promise<string> =>
  page.evaluate(async () => {
    const found: unknown[] = [document.cookie, history.state];
    for (const storage of [localStorage, sessionStorage]) found.push(Object.entries(storage));
    const done = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });

    const entries: unknown[] = [];
    for (const { name } of await indexedDB.databases()) {
      const database = await done(indexedDB.open(name!));
      // Both requests share the store's transaction, which ends by itself if anything else is
      // awaited between them.
      for (const store of database.objectStoreNames) {
        const content = database.transaction(store).objectStore(store);
        entries.push(...(await done(content.getAllKeys())), ...(await done(content.getAll())));
      }
      // A connection left open would block the app from deleting or upgrading the database.
      database.close();
    }
    // Gathered from all databases before anything is decrypted, since a key may come after its
    // data.
    const keys = entries.filter((entry) => entry instanceof CryptoKey);
    const open = async (entry: unknown) => {
      const { iv, data } = entry as { iv?: BufferSource; data?: BufferSource };
      if (!iv || !data) return entry;
      for (const key of keys) {
        // AES-GCM rejects a wrong key, which here only means trying the next one.
        const plain = await crypto.subtle.decrypt({ name: "AES-GCM", iv }, key, data).catch(() => undefined);
        if (plain) return new TextDecoder().decode(plain);
      }
      return "an entry that no key opens";
    };
    for (const entry of entries) found.push(await open(entry));

    for (const name of await caches.keys()) {
      const cache = await caches.open(name);
      for (const request of await cache.keys())
        found.push(request.url, await (await cache.match(request))?.text());
    }
    return JSON.stringify(found);
  });
