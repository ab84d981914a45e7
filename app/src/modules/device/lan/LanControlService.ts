import {
  attributeKey,
  EntityData,
  inTime,
  timeout,
  type OrvantaClient,
  type OvStorage,
} from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { serverFetch } from "@/platform/net/http";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import { perStay } from "@/utils/services/account/perStay";
import { byName } from "@/utils/services/brand/DeviceLite";
import { among, everyRow, queryOf } from "@/utils/services/brand/lookUps";
import { DeviceRefusal } from "@/utils/services/device/DeviceRefusal";
import type { LiveValues } from "@/utils/services/live/LiveValues";
import type { OvLogger } from "@/utils/services/logger/OvLogger";
import { passedSince } from "@/utils/passedSince";
import { DeviceCapsStore } from "../DeviceCapsStore";
import { tellPositions, type Position } from "../outputs";
import { askLocally } from "./askLocally";
import { isAccepted, lanKinds, type LanCommand } from "./lanCommands";
import { LanEndpoint } from "./LanEndpoint";
import { LanState } from "./LanState";
import type { CopyKey } from "@/utils/services/account/storedKeys";

interface Needs {
  readonly client: OrvantaClient;
  readonly storage: OvStorage;
  readonly logger: Pick<OvLogger, "debug">;
  readonly live: Pick<LiveValues, "answer">;
}

const storageKey: CopyKey = "kestrin_lan_endpoints";
const trustedFor = 12 * 3_600_000;
/** For a device that no caller lists any more: the user may have lost access to it. */
const trustedUnlisted = 30 * 60_000;
/** How long a device counts as not reachable on the Wi-Fi. People may be about to switch that on. */
const unpairedFor = 5 * 60_000;
const mostAtOnce = 40;
const answerWithin = 15_000;

/**
 * @public Talks to devices in their own network, for when the platform is unreachable. It learns their addresses
 * while the platform is there, and shares their outputs' positions with every view. Only a command fails, and neither
 * an address nor a reply reaches the log.
 */
export class LanControlService {
  static readonly instance = perStay((needs: Needs) => new LanControlService(needs));

  /** How many devices are learned. */
  readonly count = createStore(() => 0);
  readonly #needs: Needs;
  readonly #stay: AbortSignal;
  readonly #fetch: typeof fetch;
  #endpoints = new Map<string, LanEndpoint>();
  /** The address at which each device answered last. Trying an outdated one first takes seconds. */
  readonly #answeredAt = new Map<string, string | undefined>();
  /** The devices that can't be reached locally, and when they said so. */
  readonly #unpaired = new Map<string, number>();
  #loading: Promise<void> | undefined;
  /** Shared between calls, so that a page's own device is stored at once even if a long run has just learned it. */
  #isUnsaved = false;

  constructor(needs: Needs, fetch = serverFetch) {
    this.#needs = needs;
    this.#stay = needs.client.stay;
    this.#stay.addEventListener("abort", () => void this.clear());
    this.#fetch = fetch;
  }

  /** By name. Like `endpoint`, it knows nothing before `load`. */
  get devices(): [id: string, endpoint: LanEndpoint][] {
    return [...this.#endpoints].sort(([, one], [, other]) => byName(one, other));
  }

  endpoint(id: string): LanEndpoint | undefined {
    return this.#endpoints.get(id);
  }

  load(): Promise<void> {
    return (this.#loading ??= this.#readStored());
  }

  learn(id: string, name: string): Promise<void> {
    return this.learnMany([[id, name]]);
  }

  /** `anew` ignores what is known about the devices: one that was reset has another token. */
  async learnMany(
    devices: readonly (readonly [id: string, name: string])[],
    { anew = false } = {},
  ): Promise<void> {
    const endpoints = this.#endpoints;
    await this.load();
    const now = Date.now();
    const listed = new Map(devices.slice(0, mostAtOnce));
    const unlisted = [...endpoints].filter(([id]) => !listed.has(id));
    const wanted = [...listed, ...unlisted.map(([id, { name }]) => [id, name] as const)];
    const isWithin = (time: number, at = -Infinity) => passedSince(at) < time;
    const isSettled = (id: string) =>
      !(anew && listed.has(id)) &&
      (isWithin(listed.has(id) ? trustedFor : trustedUnlisted, endpoints.get(id)?.at) ||
        isWithin(unpairedFor, this.#unpaired.get(id)));
    const pairings = await this.#readPairings(wanted.map(([id]) => id).filter((id) => !isSettled(id)));
    // The user may have lost the right to control, and the tokens must not come back.
    if (endpoints !== this.#endpoints) return;
    for (const [id, newName] of wanted) {
      const known = endpoints.get(id);
      const name = newName || (known?.name ?? "");
      const learned = pairings.has(id)
        ? LanEndpoint.fromPairing(pairings.get(id), name, now)
        : known && (known.name === name ? known : { ...known, name });
      if (!learned && pairings.has(id)) this.#unpaired.set(id, now);
      if (learned === known) continue;
      if (learned) endpoints.set(id, learned);
      else endpoints.delete(id);
      this.#isUnsaved = true;
    }
    if (this.#isUnsaved) await this.#save();
  }

  /** Undefined when the device can't be reached from here. */
  async state(id: string): Promise<LanState | undefined> {
    const reply = await this.#ask(id, (token) => [withQuery("/ext_state", { token })]);
    if (reply === undefined) return undefined;
    const state = LanState.fromJson(reply);
    this.#tell(
      id,
      state.out.map(({ i, v }) => ({ channel: i + 1, on: v !== 0 })),
    );
    return state;
  }

  /** Fails like a command through the platform: the device said no, or nobody has answered. */
  async control(
    id: string,
    { kind, index, value = 0, mode = 0 }: LanCommand,
    calledOff?: AbortSignal,
  ): Promise<void> {
    const order = { kind: lanKinds[kind], index, value, mode };
    const reply = await this.#ask(id, (token) => ["/ext_control", { token, ...order }], calledOff);
    if (reply === undefined) throw timeout();
    if (!isAccepted(reply)) throw new DeviceRefusal({});
    if (kind === "output") this.#tell(id, [{ channel: index + 1, on: mode !== 0 }]);
  }

  async clear(): Promise<void> {
    this.#endpoints = new Map();
    this.#unpaired.clear();
    this.#loading = Promise.resolve();
    this.#isUnsaved = false;
    this.count.setState(0, true);
    await this.#needs.storage.deleteItem(storageKey).catch(() => undefined);
  }

  #tell(id: string, positions: readonly Position[]) {
    tellPositions(this.#needs.live, id, DeviceCapsStore.instance(this.#needs).lastOf(id), positions);
  }

  /** By device, in one request; empty if that fails. */
  async #readPairings(ids: readonly string[]): Promise<ReadonlyMap<string, string | undefined>> {
    if (ids.length === 0) return new Map();
    const query = { ...queryOf("DEVICE", [], ids.length), latestValues: [attributeKey("ks_pair")] };
    try {
      const rows = await inTime(everyRow(this.#needs.client, among(ids, query)), answerWithin);
      const told = new Map(rows.map((row) => [row.entityId.id, EntityData.attribute(row, "ks_pair")]));
      // A device that the platform doesn't show to the user has no value here, so its token is deleted.
      return new Map(ids.map((id) => [id, told.get(id)]));
    } catch {
      this.#needs.logger.debug("lan: devices were not learned");
      return new Map();
    }
  }

  async #ask(
    id: string,
    request: (token: string) => [path: string, body?: object],
    calledOff?: AbortSignal,
  ): Promise<unknown> {
    await this.load();
    const endpoint = this.endpoint(id);
    if (!endpoint) return undefined;
    const last = this.#answeredAt.get(id);
    const bases = LanEndpoint.bases(endpoint).toSorted((a, b) => Number(b === last) - Number(a === last));
    const [path, body] = request(endpoint.token);
    const answer = await askLocally(this.#fetch, bases, path, body, calledOff);
    this.#answeredAt.set(id, answer?.base);
    // A token that was learned in the meantime has not been refused.
    if (answer?.isRefused && this.endpoint(id)?.token === endpoint.token) {
      this.#endpoints.delete(id);
      await this.#save();
    }
    return answer?.reply;
  }

  async #readStored() {
    const endpoints = this.#endpoints;
    try {
      const stored = read.object(read.json(await this.#needs.storage.getItem(storageKey)));
      for (const [id, json] of Object.entries(stored)) {
        const endpoint = LanEndpoint.fromJson(json);
        if (endpoint) endpoints.set(id, endpoint);
      }
    } catch {
      this.#needs.logger.debug("lan: the stored devices were not read");
    }
    this.count.setState(this.#endpoints.size, true);
  }

  async #save() {
    const { storage, logger } = this.#needs;
    if (this.#stay.aborted) return;
    this.#isUnsaved = false;
    this.count.setState(this.#endpoints.size, true);
    await storage
      .setItem(storageKey, JSON.stringify(Object.fromEntries(this.#endpoints)))
      .catch(() => logger.debug("lan: the devices were not stored"));
  }
}
