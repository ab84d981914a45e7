/*
 * Wires a real client to arrays that a test can inspect. Each request is noted in sent before it
 * goes on to the global fetch, and the app's callbacks fill told and errors. Passing one items map
 * to two connections makes the second start with what the first has stored.
 */
import { ACCOUNTS, DEMO_PASSWORD, type AccountName } from "@kestrin/simulator";
import { memoryStorage, OrvantaClient, type OrvantaClientOptions, type OrvantaError } from "../src/index";

/** A client that records what it sent, and what it told the app. */
export const connect = (
  serverAddress: string,
  items = new Map<string, string>(),
  hold?: OrvantaClientOptions["hold"],
) => {
  const sent: { to: string; path: string; token: string | undefined }[] = [];
  const told: string[] = [];
  const errors: OrvantaError[] = [];
  const client = new OrvantaClient({
    serverAddress,
    storage: memoryStorage(items),
    ...(hold && { hold }),
    onUserLoaded: () => told.push("user loaded"),
    onLoadStarted: () => told.push("load started"),
    onLoadFinished: () => told.push("load finished"),
    onError: (error) => errors.push(error),
    // The global fetch is looked up at each call, so a stub installed after connecting still takes
    // effect.
    fetch(url, init) {
      const { origin, pathname } = new URL(url);
      const token = new Headers(init.headers).get("X-Authorization") ?? undefined;
      sent.push({ to: origin, path: pathname, token });
      return fetch(url, init);
    },
  });
  return {
    client,
    items,
    sent,
    errors,
    timesSent: (path: string) => sent.filter((request) => request.path === path).length,
    /** What the app was told since it was last asked. */
    told: async () => {
      // Gives callbacks that are still pending a moment to arrive before the list is emptied.
      await new Promise((resolve) => setTimeout(resolve, 5));
      return told.splice(0);
    },
    signIn: (name: AccountName = "demo") =>
      client.login({ username: ACCOUNTS[name].email, password: DEMO_PASSWORD }),
  };
};
