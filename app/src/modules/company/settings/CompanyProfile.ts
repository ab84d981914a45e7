import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

const profileKeys = [
  "name",
  "email",
  "phone",
  "address",
  "address2",
  "city",
  "state",
  "zip",
  "country",
  "timezone",
] as const;

export type ProfileKey = (typeof profileKeys)[number];

export interface CompanyProfile {
  readonly values: Readonly<Record<ProfileKey, string>>;
  readonly canEdit: boolean;
  /** False for a company for which the backend stores only its name and time zone. */
  readonly contactAvailable: boolean;
}

export const CompanyProfile = {
  fromJson(json: JsonObject): CompanyProfile {
    const profile = read.object(json["profile"]);
    const values = Object.fromEntries(profileKeys.map((key) => [key, read.text(profile[key]) ?? ""]));
    return {
      values: values as CompanyProfile["values"],
      canEdit: json["canEdit"] === true,
      contactAvailable: json["contactAvailable"] !== false,
    };
  },
};

export interface CompanySecurity {
  readonly require2fa: boolean;
  /** Authenticator apps are switched on for the company, so they can be required. */
  readonly available: boolean;
  readonly canEdit: boolean;
  /** The signed-in user has two-step sign-in on. */
  readonly meEnabled: boolean;
}

export const CompanySecurity = {
  fromJson: (json: JsonObject): CompanySecurity => ({
    require2fa: json["require2fa"] === true,
    available: json["available"] === true,
    canEdit: json["canEdit"] === true,
    meEnabled: json["meEnabled"] === true,
  }),
};
