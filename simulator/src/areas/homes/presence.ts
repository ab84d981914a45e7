/*
 * Works out who is at home from the positions that phones report. Whereabouts are kept per home
 * and user, and an entry exists just for those who share. A report that moves somebody across the
 * 150 m limit updates the entry and is then announced to the automations, which can also ask for
 * the current state as a condition. The routes show the same data and switch sharing on or off.
 */
import { bodyOf } from "../../area";
import type { Ground } from "../../ground";
import { toText } from "../../json";
import type { Automations } from "../automation";
import type { Positions } from "../automation/positions";
import { metresBetween } from "../town/plane";
import { accountOf } from "../people/people";
import type { Home, Homes } from "./homes";

/** Empty until the phone has sent a position. */
interface Whereabouts {
  present?: boolean;
  since?: number;
}

const NEAR = 150;

export type Presence = ReturnType<typeof createPresence>;

/** Who is at home, among the people who share this. */
export function createPresence(
  world: Ground & { automations: Automations; positions: Positions },
  homes: Homes,
) {
  const { automations, brand, caller, people, positions } = world;
  // Keyed by the home object itself, so an entry can go when the home is no longer referenced.
  const byHome = new WeakMap<Home, Map<string, Whereabouts>>();
  const sharers = (home: Home) => {
    if (!byHome.has(home)) byHome.set(home, new Map());
    return byHome.get(home)!;
  };
  const peopleOf = (home: Home) =>
    homes.peopleIn(home).flatMap((user) => {
      // An empty entry still counts as sharing, so somebody without a position is listed, while
      // one who doesn't share is left out.
      const whereabouts = sharers(home).get(user.id);
      return whereabouts ? { userId: user.id, name: people.nameOf(accountOf(user)), ...whereabouts } : [];
    });
  const namesAt = (home: Home) => peopleOf(home).flatMap(({ present, name }) => (present ? [name] : []));

  const announce = (home: Home, userId: string, present: boolean) => {
    const person = peopleOf(home).find((one) => one.userId === userId)?.name;
    const events = [present ? "arrive" : "leave"];
    // The entry is already updated here. After an arrival one name means the first came home (1
    // === 1); after a departure no names mean the last one left (0 === 0).
    if (namesAt(home).length === Number(present)) events.push(present ? "firstArrive" : "lastLeave");
    for (const event of events)
      automations.happened({ kind: "presence", event, person }, ({ author, definition: { trigger } }) => {
        const isMeant = trigger.homeId === home.id && trigger.event === event;
        // An automation stays silent when its author no longer has a role in the home.
        return isMeant && homes.roleOf(home, author.userId) !== undefined;
      });
  };

  positions.onReport((report) => {
    for (const home of homes.all.values()) {
      const known = sharers(home).get(report.userId);
      // Skips people who don't share here, homes without a spot and people whose access has ended.
      if (!known || !home.spot || !homes.roleOf(home, report.userId)) continue;
      const [was, present] = [known.present, metresBetween(home.spot, report) <= NEAR];
      // Staying on the same side of the limit changes nothing, so `since` keeps the time of the
      // last crossing.
      if (was === present) continue;
      // Has to come before `announce`, which counts who is present now.
      Object.assign(known, { present, since: report.at });
      // The first position only shows where the phone is, not that it arrived or left.
      if (was !== undefined) announce(home, report.userId, present);
    }
  });

  automations.extensions.conditions.set("presence", ({ homeId, state }, { author }) => {
    const home = homes.all.get(toText(homeId));
    if (!home || !homes.roleOf(home, author.userId)) return { ok: false, missing: "no such home" };
    const saw = namesAt(home);
    // "nobody" needs an empty home; any other state is met by at least one person.
    return { saw, ok: state === "nobody" ? saw.length === 0 : saw.length > 0 };
  });

  const homeJson = ({ id, name, spot }: Home) => ({
    id,
    name,
    lat: spot?.lat ?? null,
    lng: spot?.lng ?? null,
  });
  // `present` is null, not false, for somebody who shares but has sent no position yet.
  const json = (home: Home, askerId: string) => ({
    sharing: sharers(home).has(askerId),
    people: peopleOf(home).map(({ present = null, since, ...person }) => ({
      ...person,
      present,
      since: since === undefined ? null : new Date(since).toISOString(),
      me: person.userId === askerId,
    })),
  });

  brand.get("/api/presence", (request) => {
    const account = caller(request);
    const all = homes.of(account).map((home) => ({ home: homeJson(home), ...json(home, account.userId) }));
    return request.json({ homes: all });
  });

  brand.put("/api/presence/:id/sharing", async (request) => {
    const account = caller(request);
    const known = sharers(homes.get(account, request.req.param("id")));
    const sharing = (await bodyOf(request)).sharing === true;
    // Turning sharing on again keeps the known position. Turning it off forgets it, so the next
    // report after a restart is a first one and announces nothing.
    if (sharing) known.set(account.userId, known.get(account.userId) ?? {});
    else known.delete(account.userId);
    return request.json({ sharing });
  });

  return { sharers, homeJson, json };
}
