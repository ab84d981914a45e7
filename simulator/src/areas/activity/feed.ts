import type { Account, Random, Simulator } from "../../area";
import { type Owned, sees, type Thing } from "../../entities";
import { createRandom } from "../../random";
import type { Actor, People } from "../people/people";

export type FeedKind =
  | "command"
  | "settings"
  | "device"
  | "alarm"
  | "firmware"
  | "maintenance"
  | "automation"
  | "connection"
  | "note";

/** A sentence that the app translates. The values fill its placeholders in their order. */
export interface Say {
  readonly key: string;
  readonly values?: Readonly<Record<string, string | number>>;
  readonly of?: Say;
}

export interface FeedEvent {
  /** A second event with the same id replaces the first, as when "run:<id>" ends. */
  readonly id?: string;
  readonly at?: number;
  readonly kind: FeedKind;
  readonly text: string;
  readonly say?: Say;
  readonly detail?: string;
  readonly sayDetail?: Say;
  readonly tone?: "ok" | "warn" | "critical" | "info" | "muted";
  readonly failed?: boolean;
  readonly by?: Actor;
  readonly device?: Thing;
  /** The people of this owner can see it: by default the device's, or else those of the company's first site. */
  readonly owner?: Owned;
  readonly alarmId?: string;
  readonly automationId?: string;
}

export interface FeedQuery {
  readonly kinds?: readonly string[];
  readonly deviceId?: string;
  readonly before?: number;
  readonly limit?: number;
}

type Entry = FeedEvent & { readonly id: string; readonly at: number };

const KEPT = 20_000;

/** The history of all devices. */
export function createFeed({ clock, random, people }: Simulator & { people: People }) {
  const entries = new Map<string, Entry>();
  const untold: (() => void)[] = [];
  let count = 0;

  const record = ({ id = `event:${++count}`, at = clock.now(), ...event }: FeedEvent) => {
    entries.set(id, { ...event, id, at });
    if (entries.size > KEPT) entries.delete(entries.keys().next().value!);
    return id;
  };

  const json = ({ device, by, tone, failed = false, ...entry }: Entry) => ({
    ...entry,
    // The owner isn't sent to clients.
    owner: undefined,
    failed,
    tone: tone ?? (failed ? "warn" : "info"),
    actor: people.nameOf(by),
    deviceId: device?.id ?? null,
    deviceName: device ? device.label || device.name : null,
  });

  return {
    record,
    remove: (id: string) => entries.delete(id),

    /**
     * Adds events from before the simulator's start, once somebody reads the feed. They have a random generator of
     * their own.
     */
    addPast(tell: (random: Random, began: number) => void) {
      const [seed, began] = [random.between(0, 2 ** 31), clock.now()];
      untold.push(() => tell(createRandom(seed), began));
    },

    /** A page as the app reads it, the newest first. */
    page(account: Account, { kinds, deviceId, before = Infinity, limit = 40 }: FeedQuery = {}) {
      for (const tell of untold.splice(0)) tell();
      const found = [...entries.values()]
        .filter(
          ({ at, kind, device, owner = device ?? people.company }) =>
            at < before &&
            (kinds?.includes(kind) ?? true) &&
            (!deviceId || device?.id === deviceId) &&
            sees(account, owner),
        )
        .toReversed()
        .toSorted((a, b) => b.at - a.at);
      // The next page begins before a time, so events of the same instant must stay together.
      const last = found[limit - 1]?.at ?? -Infinity;
      const items = found.filter(({ at }) => at >= last);
      return { items: items.map(json), nextBefore: items.length < found.length ? last : null };
    },
  };
}
