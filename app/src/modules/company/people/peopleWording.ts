/*
 * Words the role and last sign-in of a person, and filters and sorts the list they appear in.
 */
import { S } from "@/generated/S";
import { daysBetween } from "@/utils/days";
import { Person } from "./Person";

export type PeopleFilter = "all" | "admins" | "invited" | "suspended";

export const roleLabel = (person: Person) => {
  if (Person.isOwner(person)) return S.cmOwner;
  return Person.isAdmin(person) ? S.cpAdmin : S.hmMember;
};

export const lastSeenLabel = (lastLoginTs: number | undefined, now: number) => {
  // Zero and negative times count as no sign-in, or they would read as a visit many years ago.
  if (lastLoginTs === undefined || lastLoginTs <= 0) return undefined;
  const days = daysBetween(lastLoginTs, now);
  if (days < 1) return S.cmHereToday;
  return days === 1 ? S.cmHereYesterday : S.cmLastHere(days);
};

const rank = (person: Person) => (Person.isOwner(person) ? 0 : Person.isAdmin(person) ? 1 : 2);

/**
 * The difference of the two comparisons is -1, 0 or 1. A missing address counts as empty text and
 * so comes first within its rank.
 */
const byEmail = ({ email: one = "" }: Person, { email: other = "" }: Person) =>
  Number(one > other) - Number(one < other);

/** The owner, the admins, then the others. */
export const visiblePeople = (people: readonly Person[], filter: PeopleFilter) =>
  people
    .filter(
      (person) =>
        filter === "all" || (filter === "admins" ? Person.isAdmin(person) : Person.state(person) === filter),
    )
    .toSorted((one, other) => rank(one) - rank(other) || byEmail(one, other));
