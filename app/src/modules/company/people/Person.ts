import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { readQuota } from "@/utils/services/brand/quota";

export type PersonState = "active" | "invited" | "suspended" | "unknown";

/** The roles that can be given. Ownership is handed over. */
export type GivenRole = "company_admin" | "member";

/** A member of the company, or somebody who is invited to it. */
export type Person = Readonly<ReturnType<typeof readPerson>>;

const readPerson = (json: JsonObject) => ({
  userId: read.asText(json["userId"]) ?? "null",
  email: read.text(json["email"]),
  /** "owner", "company_admin" or "member". */
  role: read.text(json["role"]) ?? "member",
  features: read.texts(json["features"]),
  /** Without a grant of their own they follow the company's default. */
  hasGrant: json["hasGrant"] === true,
  enabled: read.flag(json["enabled"]),
  activated: read.flag(json["activated"]),
  lastLoginTs: read.whole(json["lastLoginTs"]),
  suspended: json["suspended"] === true,
});

export const Person = {
  fromJson: readPerson,
  isOwner: ({ role }: Person) => role === "owner",
  isAdmin: ({ role }: Person) => role === "owner" || role === "company_admin",
  state({ suspended, activated, enabled }: Person): PersonState {
    if (suspended) return "suspended";
    if (activated === false) return "invited";
    if (enabled === false) return "suspended";
    return enabled === undefined && activated === undefined ? "unknown" : "active";
  },
};

export type CompanySnapshot = Readonly<ReturnType<typeof CompanySnapshot.fromJson>>;

export const CompanySnapshot = {
  fromJson(json: JsonObject) {
    const seats = read.object(json["seats"]);
    return {
      name: read.text(read.object(json["account"])["name"]) ?? S.cmYourCompany,
      /** The feature keys that the company may grant. */
      ceiling: new Set(read.texts(read.object(json["ceiling"])["features"])),
      /** Whether the signed-in user may manage the company. */
      canEdit: json["canEdit"] === true,
      users: read.listIn(json, "users").map(read.object).map(Person.fromJson),
      seats: Object.keys(seats).length > 0 ? readQuota(seats) : undefined,
    };
  },
};

export interface Invitation {
  readonly email: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly role: GivenRole;
  readonly sendActivationMail: boolean;
  readonly siteId: string | undefined;
}

export type InviteResult = Readonly<ReturnType<typeof InviteResult.fromJson>>;

export const InviteResult = {
  fromJson: (json: JsonObject) => ({
    mailed: json["mailed"] === true,
    /** To hand to the person, where no mail was sent. */
    activationLink: read.text(json["activationLink"]),
  }),
};
