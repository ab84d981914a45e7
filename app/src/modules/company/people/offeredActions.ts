import { Person } from "./Person";

export interface Viewpoint {
  readonly canEdit: boolean;
  /** The signed-in user, where the list has them. */
  readonly me: Person | undefined;
  readonly siteCount: number;
}

/** What the viewer may do with a person, in the order of the sheet. The backend decides again. */
export const offeredActions = (person: Person, { canEdit, me, siteCount }: Viewpoint) => {
  if (!canEdit || person.userId === me?.userId) return [];
  const state = Person.state(person);
  if (Person.isOwner(person)) return state === "invited" ? (["resend"] as const) : [];

  const hasJoined = state !== "invited";
  const canSignIn = state === "active" || state === "unknown";
  const byOwner = me !== undefined && Person.isOwner(me);
  const offered = {
    access: true,
    makeMember: byOwner && hasJoined && Person.isAdmin(person),
    makeAdmin: byOwner && hasJoined && !Person.isAdmin(person),
    sites: person.role === "member" && siteCount > 1,
    resend: !hasJoined,
    cancelInvite: !hasJoined,
    resetPassword: canSignIn,
    restore: state === "suspended",
    suspend: canSignIn,
    resetTwoStep: hasJoined,
    makeOwner: byOwner && state === "active",
    remove: hasJoined,
  };
  return (Object.keys(offered) as (keyof typeof offered)[]).filter((action) => offered[action]);
};

export type PersonAction = ReturnType<typeof offeredActions>[number];
