import type { OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import * as read from "@/utils/read";
import type { KestrinBackend } from "./KestrinBackend";
import type { CopyKey } from "../account/storedKeys";

/** What the signed-in account may use, by the company's plan and the company's own choice. */
export class Entitlement {
  readonly accountId: string;
  /** If false, the keys are for information only. */
  readonly enforced: boolean;
  /** An account of the platform's staff. */
  readonly isPlatform: boolean;
  readonly demo: boolean;
  readonly #features: ReadonlySet<unknown>;

  constructor(json: unknown) {
    const reply = read.object(json);
    this.accountId = read.text(reply["accountId"]) ?? "";
    this.enforced = reply["enforced"] === true;
    this.isPlatform = reply["isPlatform"] === true;
    this.demo = reply["demo"] === true;
    this.#features = new Set(read.list(reply["features"]));
  }

  has(feature: string) {
    return this.#features.has(feature);
  }

  /** Whether a section of the device settings may be opened. */
  hasSection(section: string) {
    return this.has("device.config") || this.has(`device.section.${section}`);
  }

  grantsMoreThan(other: Entitlement) {
    return [...this.#features].some((feature) => !other.#features.has(feature));
  }

  /** Whether any section may be opened. */
  get hasSettings() {
    return [...this.#features].some((feature) => /^device\.(config$|section\.)/.test(String(feature)));
  }
}

/** The company's plan, if it is binding. */
export const bindingPlan = (entitlement: Entitlement | undefined) =>
  entitlement?.enforced && !entitlement.isPlatform ? entitlement : undefined;

/**
 * Whether to show a feature. Only for the screen: the backend checks again, and its refusal has to be shown. `fallback`
 * applies until something binding is known.
 */
export const resolvePermission = (
  entitlement: Entitlement | undefined,
  feature: string,
  fallback: boolean,
  { isAdmin = false } = {},
): boolean => isAdmin || (bindingPlan(entitlement)?.has(feature) ?? fallback);

const copy: CopyKey = "kestrin_entitlement_cache";

/**
 * The current entitlement; undefined until it is loaded. A stored copy is used at the next start, so that no menu entry
 * disappears under a finger.
 */
export class EntitlementStore {
  readonly current = createStore<Entitlement | undefined>(() => undefined);
  readonly #backend: Pick<KestrinBackend, "get">;
  readonly #storage: OvStorage;
  readonly #path: string;
  #reads = 0;

  constructor(backend: Pick<KestrinBackend, "get">, storage: OvStorage, path: string) {
    this.#backend = backend;
    this.#storage = storage;
    this.#path = path;
  }

  async init() {
    const kept = await this.#storage.getItem(copy).catch(() => undefined);
    if (kept) this.current.setState(new Entitlement(read.json(kept)), true);
  }

  /** Never fails: the last known entitlement stays, and the backend refuses what isn't allowed. */
  async load() {
    if (!this.#path) return;
    const number = ++this.#reads;
    const reply = await this.#backend
      .get(this.#path)
      .then(read.objectOrFail)
      .catch(() => undefined);
    if (reply === undefined || number !== this.#reads) return;
    this.current.setState(new Entitlement(reply), true);
    await this.#storage.setItem(copy, JSON.stringify(reply)).catch(() => undefined);
  }

  clear() {
    this.#reads++;
    this.current.setState(undefined, true);
  }
}
