import { createStore } from "zustand/vanilla";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { notices } from "@/platform/notices";
import { exactSpanText } from "@/utils/format";
import { onceSo } from "@/utils/onceSo";
import { perStay } from "@/utils/services/account/perStay";
import { OngoingNotifier } from "@/utils/services/notifications/OngoingNotifier";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";
import { reportedFirmware } from "./OtaApi";

export type UpdatePhase = "waiting" | "done" | "late";

export interface TrackedUpdate {
  readonly deviceId: string;
  readonly name: string;
  /** What the device is expected to report. */
  readonly version: string;
  readonly started: number;
  /** From the start to the last check. Undefined before the first. */
  readonly elapsed?: number;
  readonly reported?: string | undefined;
  readonly phase: UpdatePhase;
}

interface Needs {
  readonly ongoing: Pick<OngoingNotifier, "idFor" | "progress" | "finish" | "cancel">;
  readonly readFirmware: (deviceId: string) => Promise<string | undefined>;
  readonly onUpdated: (deviceId: string) => void;
  /** Stores the running updates, to resume them when the app starts again. */
  readonly keep: (running: readonly TrackedUpdate[]) => unknown;
}

const runningUpdates = "updates";
/** A device may report hours later, and its notification says "Updating" until the app checks again. */
const week = 7 * 24 * 60 * 60_000;

export const checkSeconds = 12;
export const waitMinutes = 6;

/** Follows each device in a notification until it reports the new version, whatever page is open. */
export class UpdateTracker {
  static readonly instance = perStay(
    (services: Pick<Services, "client" | "logger" | "notifications" | "unfinished">, stay) => {
      const tracker = new UpdateTracker({
        ongoing: new OngoingNotifier({
          notices,
          logger: services.logger,
          isReady: () => services.notifications.status.getState().allowed !== false,
        }),
        readFirmware: (deviceId) => reportedFirmware(services.client, deviceId),
        onUpdated: (deviceId) => DeviceCapsStore.instance(services).forget(deviceId),
        keep: (running) => services.unfinished.keep(runningUpdates, running, week).catch(console.error),
      });
      stay.addEventListener("abort", () => tracker.clear());
      return tracker;
    },
  );

  readonly entries = createStore<ReadonlyMap<string, TrackedUpdate>>(() => new Map());
  readonly #needs: Needs;
  #timer: ReturnType<typeof setInterval> | undefined;
  #isPolling = false;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  of(deviceId: string): TrackedUpdate | undefined {
    return this.entries.getState().get(deviceId);
  }

  track(deviceId: string, name: string, version: string) {
    this.#follow({ deviceId, name, version, started: serverNow(), phase: "waiting" });
    this.#keep();
  }

  /** Resumes the updates that an earlier run of the app was following, until each has ended. */
  async resume(kept: unknown) {
    for (const one of read.objects(kept)) {
      const [deviceId, name, version] = [one["deviceId"], one["name"], one["version"]].map(read.text);
      if (!deviceId || !version || this.of(deviceId)) continue;
      const started = read.whole(one["started"]) ?? serverNow();
      this.#follow({ deviceId, name: name ?? "", version, started, phase: "waiting" });
    }
    await this.tick();
    await onceSo(() => this.waiting().length === 0, this.entries.subscribe);
  }

  stop(deviceId: string) {
    this.#forget(deviceId);
    this.#keep();
  }

  /** Only in this run. The stored updates stay, for when the same user signs in again. */
  clear() {
    for (const deviceId of this.entries.getState().keys()) this.#forget(deviceId);
  }

  #forget(deviceId: string) {
    const entries = new Map(this.entries.getState());
    entries.delete(deviceId);
    this.entries.setState(entries, true);
    void this.#needs.ongoing.cancel(this.#idOf(deviceId));
    this.#idleCheck();
  }

  async tick() {
    if (this.#isPolling) return;
    this.#isPolling = true;
    try {
      for (const entry of this.waiting()) await this.#look(entry);
    } finally {
      this.#isPolling = false;
      this.#idleCheck();
    }
  }

  async #look(entry: TrackedUpdate) {
    // Without a network the phone can't tell whether the device is late.
    let isAway = false;
    const reported = await this.#needs
      .readFirmware(entry.deviceId)
      .catch((error: unknown) => void (isAway = isUnanswered(error)));
    // It was stopped, or sent again, while we asked.
    if (this.of(entry.deviceId) !== entry) return;
    const elapsed = serverNow() - entry.started;
    const isLate = !isAway && elapsed >= waitMinutes * 60_000;
    const phase = reported === entry.version ? "done" : isLate ? "late" : "waiting";
    if (phase === "done") this.#needs.onUpdated(entry.deviceId);
    this.#put({ ...entry, elapsed, phase, reported: reported ?? entry.reported });
    if (phase !== "waiting") this.#keep();
  }

  #follow(entry: TrackedUpdate) {
    this.#put(entry);
    this.#timer ??= setInterval(() => void this.tick(), checkSeconds * 1000);
  }

  #keep() {
    this.#needs.keep(this.waiting());
  }

  #put(entry: TrackedUpdate) {
    const { deviceId, name, version, phase, elapsed = 0 } = entry;
    const { ongoing } = this.#needs;
    const id = this.#idOf(deviceId);
    this.entries.setState(new Map(this.entries.getState()).set(deviceId, entry), true);
    if (phase === "waiting")
      void ongoing.progress(id, S.upWaiting(version, exactSpanText(elapsed)), deviceId, S.upUpdating(name));
    else if (phase === "done") void ongoing.finish(id, S.upDoneBody(version), deviceId, S.upDone(name));
    else void ongoing.finish(id, S.upLateBody(waitMinutes, version), deviceId, S.upLate(name));
  }

  /** Those that are still followed. */
  waiting() {
    return [...this.entries.getState().values()].filter(({ phase }) => phase === "waiting");
  }

  #idOf(deviceId: string) {
    return this.#needs.ongoing.idFor(`update:${deviceId}`);
  }

  #idleCheck() {
    if (this.waiting().length > 0) return;
    clearInterval(this.#timer);
    this.#timer = undefined;
  }
}
