/*
 * Serves rooms and groups with the same code: `serve` runs once for each, with its own path, its
 * own map and its own demo entries. Requests find their group through `asked`, and new contents
 * are checked by `sent`. Control picks a command for each member with `commandFor`, sends them all
 * at once and reports on each. Members are stored as ids and looked up again at every use.
 */
import type { Context } from "hono";
import { type Account, badRequest, bodyOf } from "../../../area";
import { type Owned, reach, sees } from "../../../entities";
import type { Ground } from "../../../ground";
import { lazy } from "../../../lazy";
import { refusalIn } from "../board/part";
import type { Device } from "../devices";
import { demoGroups, demoRooms } from "./demoGroups";
import { demandDeviceRight } from "./deviceRights";

/** Devices that are switched together. A room is one of the kind "switch". */
export interface Group extends Owned {
  readonly id: string;
  name: string;
  kind: string;
  deviceIds: readonly string[];
}

type Draft = Omit<Group, "id">;

/**
 * Only "dimmer" changes what is sent; "light" and "switch" are controlled alike.
 */
const KINDS = ["switch", "light", "dimmer"];

/**
 * The command for a member: its light, or else its first dimmer or output. Undefined for a device that only measures.
 */
const commandFor = ({ signals }: Device, value: number, dims: boolean) => {
  // Any value above 0 means on. Dimming scales 0 to 100 up to 0 to 255 for a light, so 40 becomes
  // 102; at 0 no brightness is sent. A "dac1" takes the value as it is, and an output just gets 0
  // or 1.
  const on = value > 0 ? 1 : 0;
  if (signals.has("light1"))
    return ["setWled", { id: 1, on, ...(dims && on && { bri: Math.round(value * 2.55) }) }] as const;
  if (dims && signals.has("dac1")) return ["setDac", { index: 1, value }] as const;
  return signals.has("do1") ? (["setOutput", { index: 1, value: on }] as const) : undefined;
};

function serve(world: Ground, name: "rooms" | "groups", demo: (world: Ground) => Draft[]) {
  const { brand, caller, devices, random } = world;
  const path = `/api/${name}`;
  const enter = (draft: Draft): Group => ({ ...draft, id: random.uuid() });
  const all = lazy(
    () =>
      new Map(
        demo(world)
          .map(enter)
          .map((group) => [group.id, group]),
      ),
  );
  const asked = (request: Context) => reach(caller(request), all().get(request.req.param("id") ?? ""));

  /** A device that was deleted or moved to another owner is left out. */
  const membersOf = (account: Account, { deviceIds }: Group) =>
    deviceIds.flatMap((id) => devices.all.get(id) ?? []).filter(({ record }) => sees(account, record));
  // Lists only the members that this caller may see, so two people can get different lists for one
  // group.
  const shown = (account: Account, group: Group) => ({
    id: group.id,
    name: group.name,
    ...(name === "groups" && { kind: group.kind }),
    deviceIds: membersOf(account, group).map(({ record }) => record.id),
  });
  const sent = async (request: Context) => {
    const account = caller(request);
    const { name: called, kind = "switch", deviceIds } = await bodyOf(request);
    if (typeof called !== "string" || !called.trim()) throw badRequest("The name is missing");
    if (typeof kind !== "string" || !KINDS.includes(kind)) throw badRequest("The kind is not known");
    if (!Array.isArray(deviceIds)) throw badRequest("The devices are missing");
    // `devices.get` refuses a device out of the caller's reach, and with it the whole request.
    // Duplicates are removed so that no member is switched twice.
    const ids = deviceIds.map((id) => devices.get(account, String(id)).record.id);
    return { name: called.trim(), kind, deviceIds: [...new Set(ids)] };
  };

  brand.get(path, (request) => {
    const account = caller(request);
    const own = [...all().values()].filter((group) => sees(account, group));
    return request.json({ [name]: own.map((group) => shown(account, group)) });
  });

  brand.post(path, async (request) => {
    const account = caller(request);
    // The owner is the account that creates the group, whatever its members are. `sent` returns no
    // owner fields, so the body can't set them.
    const group = enter({
      ...(await sent(request)),
      tenantId: account.tenantId,
      customerId: account.customerId,
    });
    all().set(group.id, group);
    return request.json(shown(account, group));
  });

  // `asked` runs first, so a group out of reach is refused before the body is read. The id and the
  // owner stay, while name, kind and members are replaced together; a missing kind becomes
  // "switch".
  brand.put(`${path}/:id`, async (request) =>
    request.json(shown(caller(request), Object.assign(asked(request), await sent(request)))),
  );

  brand.delete(`${path}/:id`, (request) => request.json({ ok: all().delete(asked(request).id) }));

  brand.post(`${path}/:id/control`, async (request) => {
    const account = caller(request);
    const group = asked(request);
    demandDeviceRight(world, account, "control");
    const { value } = await bodyOf(request);
    if (typeof value !== "number" || value < 0 || value > 100) throw badRequest("The value is not valid");
    const results = await Promise.all(
      membersOf(account, group).flatMap((device) => {
        const command = commandFor(device, value, group.kind === "dimmer");
        // Members that only measure are left out of the results and don't count as failures.
        if (!command) return [];
        const reply = device.call(command[0], command[1], 5000, account);
        // A reply can arrive and still hold a refusal, so both that and a failed call count as not
        // obeyed. Catching it here keeps one silent member from rejecting `Promise.all` and losing
        // the other results.
        const obeyed = reply.then((said) => refusalIn(said) === undefined).catch(() => false);
        return obeyed.then((ok) => ({ deviceId: device.record.id, ok }));
      }),
    );
    // With no member to switch, `results` is empty and `ok` is true.
    return request.json({ ok: results.every(({ ok }) => ok), results });
  });

  return { all };
}

/** Rooms and groups, which switch all of their members. */
export const roomsAndGroups = (world: Ground) => ({
  rooms: serve(world, "rooms", demoRooms),
  groups: serve(world, "groups", demoGroups),
});
