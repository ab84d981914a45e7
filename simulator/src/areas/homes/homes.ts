import { type Account, forbidden, notFound } from "../../area";
import type { Ground } from "../../ground";
import type { LatLng } from "../town/plane";

export interface Member {
  readonly id: string;
  readonly email: string;
  readonly role: "MEMBER" | "GUEST";
  /** When a guest's access ends. */
  readonly expiresAt?: number;
  /** Until it has been used. */
  inviteCode?: string;
  /** The user who has used the code. */
  userId?: string;
}

export interface Home {
  readonly id: string;
  readonly ownerId: string;
  name: string;
  icon: string | null;
  deviceIds: string[];
  members: Member[];
  readonly spot?: LatLng;
}

export type Homes = ReturnType<typeof createHomes>;

/** Named sets of devices, and the people to whom their owners gave access. */
export function createHomes({ clock, people }: Ground) {
  const all = new Map<string, Home>();
  const isCurrent = ({ expiresAt = Infinity }: Member) => clock.now() < expiresAt;
  const memberOf = (home: Home, userId: string) =>
    home.members.find((member) => member.userId === userId && isCurrent(member));
  const roleOf = (home: Home, userId: string) => {
    if (home.ownerId === userId) return "owner";
    const member = memberOf(home, userId);
    return member && (member.role === "GUEST" ? "guest" : "member");
  };

  /** The home, if the caller owns it or has access, or else a refusal. */
  const get = ({ userId }: Account, id = "") => {
    const home = all.get(id);
    if (!home) throw notFound("There is no such home");
    if (!roleOf(home, userId)) throw forbidden();
    return home;
  };

  return {
    all,
    get,
    isCurrent,
    memberOf,
    roleOf,
    owned(account: Account, id?: string) {
      const home = get(account, id);
      if (home.ownerId !== account.userId) throw forbidden();
      return home;
    },
    of: ({ userId }: Account) => [...all.values()].filter((home) => roleOf(home, userId)),
    peopleIn: (home: Home) => [...people.users.values()].filter(({ id }) => roleOf(home, id)),
    named: (name: string) => [...all.values()].find((home) => home.name === name),
  };
}
