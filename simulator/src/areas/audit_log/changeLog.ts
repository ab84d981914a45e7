import { type Account, badRequest, notFound, type Simulator } from "../../area";
import { type Owned, sees } from "../../entities";
import type { Actor, People } from "../people/people";

export interface Change {
  /** The kind of thing: "automation", "recipe", "escalationPolicy", "workOrder"… */
  readonly entity: string;
  readonly entityId: string;
  readonly entityName?: string;
  /** "create", "update", "delete", "enable", "run"… */
  readonly action: string;
  /** In English; the app can translate many of them. */
  readonly summary: string;
  /** Absent for the system. */
  readonly by?: Actor;
  /** The thing after the change. With it, the change is a version that can be restored. */
  readonly snapshot?: unknown;
  readonly at?: number;
  /** The people of this owner can see it: by default those of the company's first site. */
  readonly owner?: Owned;
}

interface Kept extends Change {
  readonly id: string;
  readonly at: number;
  readonly owner: Owned;
  readonly snapshot: string | undefined;
}

/** Puts a version back in place, or throws the refusal. */
type Restore<Snapshot> = (snapshot: Snapshot, entityId: string, account: Account) => void;

const LISTED = 200;

/** Who edited what, and the versions that can be restored. */
export function createChangeLog({ clock, random, people }: Simulator & { people: People }) {
  const changes: Kept[] = [];
  const restorers = new Map<string, Restore<never>>();

  const record = ({ at = clock.now(), owner = people.company, snapshot, ...change }: Change) => {
    const id = random.uuid();
    changes.push({ ...change, id, at, owner, snapshot: JSON.stringify(snapshot) });
    return id;
  };

  const json = ({ id, entity, entityId, entityName, action, summary, by, at, snapshot }: Kept) => ({
    id,
    entity,
    entityId,
    entityName: entityName ?? null,
    action,
    summary,
    userName: people.nameOf(by),
    createdAt: new Date(at).toISOString(),
    snapshot: snapshot ?? null,
  });

  const newestFirst = (account: Account, fits: (change: Kept) => boolean) =>
    changes
      .filter((change) => sees(account, change.owner) && fits(change))
      .toReversed()
      .toSorted((a, b) => b.at - a.at)
      .slice(0, LISTED)
      .map(json);

  return {
    record,
    /** Drops a change, as the backend does with old ones. */
    forget(id: string) {
      const place = changes.findIndex((change) => change.id === id);
      if (place >= 0) changes.splice(place, 1);
    },
    /** Says how a version of this kind of thing is restored. The log notes the revert itself. */
    restores: <Snapshot>(entity: string, restore: Restore<Snapshot>) => void restorers.set(entity, restore),

    list: (account: Account, entity?: string) =>
      newestFirst(account, (change) => !entity || change.entity === entity),
    /** The current one first. */
    versions: (account: Account, entity: string, entityId: string) =>
      newestFirst(
        account,
        (change) => change.entity === entity && change.entityId === entityId && change.snapshot !== undefined,
      ),

    revert(account: Account, id: string) {
      const version = changes.find((change) => change.id === id && sees(account, change.owner));
      if (!version) throw notFound("That version no longer exists");
      const { entity, entityId, entityName, owner, snapshot, at } = version;
      const restore = restorers.get(entity);
      if (!restore || snapshot === undefined) throw badRequest("This cannot be reverted");
      restore(JSON.parse(snapshot) as never, entityId, account);
      const summary = `Reverted to version from ${new Date(at).toISOString()}`;
      record({
        entity,
        entityId,
        entityName,
        owner,
        action: "revert",
        summary,
        by: account,
        snapshot: JSON.parse(snapshot),
      });
    },
  };
}
