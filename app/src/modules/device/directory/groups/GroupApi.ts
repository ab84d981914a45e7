import { createTurns } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { sameJson } from "@/utils/sameJson";
import { byName } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { Group } from "./Group";

/** Rooms and groups have the same calls, each under its own name. */
export type Family = "rooms" | "groups";

type Draft = Omit<Group, "id">;

/** Some devices didn't carry out the command; `deviceIds` is empty if the backend doesn't say which. */
export class MembersUnreached extends Error {
  override name = "MembersUnreached";
  readonly deviceIds: readonly string[];

  constructor(deviceIds: readonly string[]) {
    super("Not every device obeyed");
    this.deviceIds = deviceIds;
  }
}

const bodyOf = (family: Family, { name, kind, deviceIds }: Draft) =>
  family === "rooms" ? { name, deviceIds } : { name, kind, deviceIds };

const list = async (backend: KestrinBackend, family: Family): Promise<Group[]> =>
  read.records(read.objectsIn(await backend.get(`/api/${family}`), family), Group.fromJson).toSorted(byName);

const put = (backend: KestrinBackend, family: Family, group: Group) =>
  backend.put(path`/api/${family}/${group.id}`, bodyOf(family, group));

/** Reads the group again before a change, because a save sends the whole record. */
const find = async (backend: KestrinBackend, family: Family, id: string) => {
  const now = (await list(backend, family)).find((group) => group.id === id);
  if (!now) throw new Error("It has been deleted");
  if (now.isBroken) throw new Error("Its devices can't be read");
  return now;
};

/** One change at a time, because each sends the whole record that it has read just before. */
const inTurn = createTurns();

/** @public */
export const GroupApi = {
  key: (family: Family) => ["device groups", family] as const,

  /** By name. */
  list,

  /** Waits for changes under way, because what people choose from this replaces them. */
  find: (backend: KestrinBackend, family: Family, id: string) => inTurn(() => find(backend, family, id)),

  /** Returns the id of the new group, if the reply or the list has it. */
  async create(backend: KestrinBackend, family: Family, draft: Draft) {
    const { id } = read.object(await backend.post(`/api/${family}`, bodyOf(family, draft)));
    if (id != null) return read.asText(id);
    const isNew = ({ name, deviceIds }: Group) => name === draft.name && sameJson(deviceIds, draft.deviceIds);
    return (await list(backend, family).catch(() => [])).find(isNew)?.id;
  },

  /** Changes the group as it is stored now, so that no other change is lost. */
  change: (backend: KestrinBackend, family: Family, id: string, change: (now: Group) => Partial<Draft>) =>
    inTurn(async () => {
      const now = await find(backend, family, id);
      await put(backend, family, { ...now, ...change(now) });
    }),

  /**
   * Takes a device out of every other room. Call this last: a failure in between then leaves the device in two rooms,
   * not in none.
   */
  keepOnlyIn: (backend: KestrinBackend, roomId: string | undefined, deviceId: string) =>
    inTurn(async () => {
      const others = (await list(backend, "rooms")).filter(
        ({ id, deviceIds }) => id !== roomId && deviceIds.includes(deviceId),
      );
      for (const room of others)
        await put(backend, "rooms", { ...room, deviceIds: room.deviceIds.filter((id) => id !== deviceId) });
    }),

  async delete(backend: KestrinBackend, family: Family, id: string) {
    await backend.delete(path`/api/${family}/${id}`);
  },

  /** 1 is on and 0 off; a dimmer takes 0 to 100. Fails, too, when a member did not obey. */
  async control(backend: KestrinBackend, family: Family, id: string, value: number) {
    const reply = read.object(await backend.post(path`/api/${family}/${id}/control`, { value }, "free"));
    const failed = read.objects(reply["results"]).filter(({ ok }) => ok === false);
    if (failed.length > 0 || reply["ok"] === false || reply["success"] === false)
      throw new MembersUnreached(failed.flatMap(({ deviceId }) => read.asText(deviceId) ?? []));
  },
};
