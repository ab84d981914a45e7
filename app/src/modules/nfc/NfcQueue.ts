import { createTurns, type JsonObject, type OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";
import { passedSince } from "@/utils/passedSince";
import { thing, type Thing } from "@/utils/services/device/thing";
import { decodePayload, KestrinNfcAction } from "./KestrinNfcAction";
import { queueKey } from "./queueKey";

const mostEntries = 20;
export const keptForMinutes = 15;

const actionOf = (entry: JsonObject) => decodePayload(JSON.stringify(entry["action"] ?? null));

/** The actions whose device did not answer, oldest first. */
export class NfcQueue {
  readonly #storage: OvStorage;
  readonly #inTurn = createTurns();

  constructor(storage: OvStorage) {
    this.#storage = storage;
  }

  /** `to` is the thing that it commands. Resolves to whether it was stored. */
  add(action: KestrinNfcAction, to: Thing, user: string | undefined): Promise<boolean> {
    const entry = { ts: Date.now(), user: user ?? null, to, action: KestrinNfcAction.toJson(action) };
    return this.#change((entries) => [...entries, entry].slice(-mostEntries));
  }

  /** A newer command replaces the queued ones: an older tag would later undo it. */
  drop(isCommanded: (thing: Thing) => boolean) {
    const stays = ({ to }: JsonObject) => !isCommanded(thing(read.asText(to) ?? ""));
    return this.#change((entries) => (entries.every(stays) ? entries : entries.filter(stays)));
  }

  /** Passes this user's recent actions to `run`, one after the other. Only those stay for which it returns `stays`. */
  async replay(
    user: string,
    run: (action: KestrinNfcAction, tappedAt: number) => Promise<{ stays: boolean }>,
  ) {
    for (const entry of await this.#inTurn(() => this.#read())) {
      const text = JSON.stringify(entry);
      const isReplaced = !(await this.#read()).some((other) => JSON.stringify(other) === text);
      if (isReplaced) continue;
      const tappedAt = read.whole(entry["ts"]) ?? 0;
      const isDue = entry["user"] === user && passedSince(tappedAt) <= keptForMinutes * 60_000;
      const action = isDue && actionOf(entry);
      const stays = action && (await run(action, tappedAt)).stays;
      // Stored after each one, so that new entries aren't lost, and nothing runs twice if the app is closed now.
      await this.#change((entries) => [
        ...entries.filter((other) => JSON.stringify(other) !== text),
        ...(stays ? [entry] : []),
      ]);
    }
  }

  /** Unreadable content counts as empty. */
  async #read() {
    return read.objects(read.json(await this.#storage.getItem(queueKey).catch(() => undefined)));
  }

  #change(change: (entries: JsonObject[]) => JsonObject[]): Promise<boolean> {
    const write = async () => {
      const before = await this.#read();
      const entries = change(before);
      if (entries === before) return true;
      if (entries.length > 0) await this.#storage.setItem(queueKey, JSON.stringify(entries));
      else await this.#storage.deleteItem(queueKey);
      return true;
    };
    return this.#inTurn(write).catch(() => false);
  }
}
