/*
 * Serves the routes for homes: an owner groups devices into a home and invites people by a mailed
 * code, and those people can then read and switch its devices. An invitation is a member with an
 * inviteCode and no userId; accepting it swaps the one for the other on the same record. Device
 * state and control both go through one check that the device belongs to the home asked for. The
 * handlers change the Home objects held in homes.all, so a change shows in the next request.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, forbidden, notFound } from "../../area";
import type { Ground } from "../../ground";
import { isRecord, type JsonRecord, listOf, toText } from "../../json";
import { refusalIn } from "../device/board/part";
import type { Device } from "../device/devices";
import { DAY, SECOND } from "../device/signals";
import type { Home, Homes, Member } from "./homes";

/** Without characters that are easily confused. */
const LETTERS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789".split("");

const iso = (time: number | undefined) => (time === undefined ? null : new Date(time).toISOString());

/**
 * An inviteCode exists only until the invitation is accepted, so its presence alone tells PENDING
 * from ACTIVE.
 */
const memberJson = ({ id, email, role, inviteCode, expiresAt }: Member) => ({
  id,
  email,
  role,
  status: inviteCode ? "PENDING" : "ACTIVE",
  inviteCode: inviteCode ?? null,
  expiresAt: iso(expiresAt),
});

const headJson = ({ id, name, icon }: Home) => ({ id, name, icon });

/**
 * Gives undefined unless device_info holds an io_map record, so callers choose their own fallback:
 * null in the device list, setOutput for control.
 */
function ioMapOf({ attributes }: Device) {
  const info = attributes.get("device_info")?.value;
  const map = isRecord(info) && isRecord(info.io_map) ? info.io_map : undefined;
  return map && { outRpc: map.out_rpc, outBase: map.out_base };
}

export function sharingRoutes(
  { brand, caller, clock, devices, outbox, people, random }: Ground,
  homes: Homes,
) {
  const owned = (request: Context) => homes.owned(caller(request), request.req.param("id"));
  const ownedJson = (home: Home) => ({
    ...headJson(home),
    deviceIds: home.deviceIds,
    members: home.members.filter(homes.isCurrent).map(memberJson),
  });

  // An id that no device has counts as the caller's own tenant and passes; only a device known to
  // be of another tenant is refused. Such an id stays in the list, and the routes below skip or
  // refuse it when they look the device up.
  const readDraft = (request: Context, { name, icon, deviceIds }: JsonRecord) => {
    if (typeof name !== "string" || !name.trim()) throw badRequest("A home needs a name");
    const { tenantId } = caller(request);
    const ids = listOf(deviceIds).map(toText);
    if (ids.some((id) => (devices.all.get(id)?.record.tenantId ?? tenantId) !== tenantId)) throw forbidden();
    return { name, icon: typeof icon === "string" ? icon : null, deviceIds: ids };
  };

  const sharedDevice = (request: Context, deviceId: unknown) => {
    const home = homes.get(caller(request), request.req.param("id"));
    const device = devices.all.get(toText(deviceId));
    if (!device || !home.deviceIds.includes(device.record.id)) throw forbidden("This device is not shared");
    return device;
  };

  brand.get("/api/homes", (request) => {
    const account = caller(request);
    const all = homes.of(account);
    // For homes of others only the head is sent; the member list with its invite codes goes to the
    // owner alone.
    return request.json({
      owned: all.filter(({ ownerId }) => ownerId === account.userId).map(ownedJson),
      shared: all.filter(({ ownerId }) => ownerId !== account.userId).map(headJson),
    });
  });

  brand.get("/api/homes/shared/devices", (request) => {
    const { userId } = caller(request);
    const shared = [...homes.all.values()].flatMap((home) => {
      const member = homes.memberOf(home, userId);
      if (!member) return [];
      const own = { role: member.role, memberId: member.id, expiresAt: iso(member.expiresAt) };
      const listed = home.deviceIds
        .flatMap((id) => devices.all.get(id) ?? [])
        .map((device) => ({
          id: device.record.id,
          name: device.record.label || device.record.name,
          ioMap: ioMapOf(device) ?? null,
        }));
      return { ...headJson(home), ...own, devices: listed };
    });
    return request.json({ homes: shared });
  });

  brand.get("/api/homes/:id/state", (request) => {
    const device = sharedDevice(request, request.req.query("deviceId"));
    // An inactive device is read at the time it was last heard, so its signals do not run on to
    // the present.
    const time = device.active ? clock.now() : device.lastHeard();
    const values = [...device.signals].map(([key, signal]) => [key, toText(signal.at(time))]);
    return request.json({ data: Object.fromEntries(values) as JsonRecord });
  });

  brand.post("/api/homes/:id/control", async (request) => {
    const { deviceId, method, params } = await bodyOf(request);
    const device = sharedDevice(request, deviceId);
    // A shared device accepts one method: the out_rpc of its io_map, or setOutput where none is
    // given.
    if (method !== (ioMapOf(device)?.outRpc ?? "setOutput")) throw forbidden("Only outputs are shared");
    const ok = await device
      .call(toText(method), isRecord(params) ? params : {}, 5 * SECOND, caller(request))
      .then(
        (reply) => refusalIn(reply) === undefined,
        () => false,
      );
    return request.json({ ok });
  });

  brand.post("/api/homes", async (request) => {
    const draft = readDraft(request, await bodyOf(request));
    const home: Home = { ...draft, id: random.uuid(), ownerId: caller(request).userId, members: [] };
    homes.all.set(home.id, home);
    return request.json({ home: ownedJson(home) }, 201);
  });

  // The home is looked up before the body is read, and readDraft throws before Object.assign
  // writes, so a bad draft changes nothing. The id, ownerId and members are not part of a draft
  // and survive.
  brand.put("/api/homes/:id", async (request) =>
    request.json({
      home: ownedJson(Object.assign(owned(request), readDraft(request, await bodyOf(request)))),
    }),
  );

  brand.delete("/api/homes/:id", (request) => request.json({ ok: homes.all.delete(owned(request).id) }));

  brand.post("/api/homes/:id/invite", async (request) => {
    const home = owned(request);
    const { email, role, expiresDays } = await bodyOf(request);
    if (typeof email !== "string" || !/^\S+@\S+$/.test(email)) throw badRequest("That is no address");
    if (role !== "MEMBER" && role !== "GUEST") throw badRequest("A role is MEMBER or GUEST");
    // The test is negated so that a value that is not a number fails too: NaN is neither >= 1 nor
    // <= 3650.
    if (role === "GUEST" && !(Number(expiresDays) >= 1 && Number(expiresDays) <= 3650))
      throw badRequest("A guest stays from one day to ten years");
    const inviteCode = Array.from({ length: 8 }, () => random.pick(LETTERS)).join("");
    // The stay counts from the invitation, not from its acceptance: 2 days means now + 2 * DAY,
    // and accepting later leaves expiresAt as it is. A MEMBER has no end.
    const expiresAt = role === "GUEST" ? clock.now() + Number(expiresDays) * DAY : undefined;
    home.members.push({ id: random.uuid(), email, role, inviteCode, expiresAt });
    outbox.send({
      kind: "email",
      to: email,
      subject: `${people.nameOf(caller(request))} invites you to ${home.name}`,
      text: `Enter this code under Home sharing: ${inviteCode}`,
      code: inviteCode,
    });
    return request.json({ inviteCode }, 201);
  });

  brand.post("/api/homes/accept", async (request) => {
    const { userId } = caller(request);
    const code = toText((await bodyOf(request)).code);
    for (const home of homes.all.values()) {
      const invited = home.members.find((member) => member.inviteCode === code && homes.isCurrent(member));
      if (!invited) continue;
      if (home.ownerId === userId) throw badRequest("This is your own home");
      // This drops an earlier membership of the same user, so nobody is in a home twice. It must
      // come before the userId is set, or the new membership would be filtered out as well.
      home.members = home.members.filter((member) => member.userId !== userId);
      Object.assign(invited, { userId, inviteCode: undefined });
      return request.json({ home: headJson(home) });
    }
    throw notFound("There is no such invitation");
  });

  brand.delete("/api/homes/:id/members/:memberId", (request) => {
    const account = caller(request);
    const home = homes.get(account, request.req.param("id"));
    const member = home.members.find(({ id }) => id === request.req.param("memberId"));
    if (!member) throw notFound("There is no such member");
    // The owner can remove anyone, and members can remove themselves. A pending invitation has no
    // userId, so only the owner can withdraw it.
    if (account.userId !== home.ownerId && account.userId !== member.userId) throw forbidden();
    home.members = home.members.filter((other) => other !== member);
    return request.json({ ok: true });
  });
}
