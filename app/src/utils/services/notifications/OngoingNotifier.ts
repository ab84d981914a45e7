import type { Notices } from "@/platform/notices";
import type { OvLogger } from "../logger/OvLogger";

interface Needs {
  readonly notices: Notices;
  readonly logger: OvLogger;
  readonly isReady: () => boolean;
}

const firstId = 16_640;
const ids = 0x8000;

/**
 * A hash of our own, because an id must be the same in every run of the app, in every engine, and in `Messages.java`.
 */
export const hashOf = (text: string) => {
  let hash = 0;
  for (const letter of text) hash = (Math.imul(hash, 31) + letter.codePointAt(0)!) | 0;
  return hash & 0x7fffffff;
};

/** Notifications that follow a long task, such as a device's update. */
export class OngoingNotifier {
  readonly #needs: Needs;
  readonly #taken = new Map<number, string>();

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** The id of a task. If two tasks have the same hash, the later one takes the next free id. */
  idFor(key: string): number {
    let hash = hashOf(key) % ids;
    while ((this.#taken.get(hash) ?? key) !== key) hash = (hash + 1) % ids;
    this.#taken.set(hash, key);
    return firstId + hash;
  }

  progress(id: number, text: string, deviceId: string, title: string) {
    return this.#show({ id, text, deviceId, title, ongoing: true }, "ongoing: not shown:");
  }

  /** The task has ended: the notification shows the result, and people can dismiss it. */
  finish(id: number, text: string, deviceId: string, title: string) {
    return this.#show({ id, text, deviceId, title, ongoing: false }, "ongoing: end not shown:");
  }

  async cancel(id: number) {
    await this.#needs.notices.cancel(id).catch(() => undefined);
  }

  async #show(
    { deviceId, ...notice }: { id: number; text: string; deviceId: string; title: string; ongoing: boolean },
    failure: string,
  ) {
    const { notices, logger, isReady } = this.#needs;
    if (!isReady()) return;
    await notices
      .show({ ...notice, channel: "kestrin_progress", data: { kestrinDeviceId: deviceId } })
      .catch((error: unknown) => logger.error(failure, error));
  }
}
