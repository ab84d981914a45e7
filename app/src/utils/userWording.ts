/*
 * Turns a user record into words for the screen: a name, and a label for the authority that is
 * empty for values it doesn't know.
 */
import type { User } from "@kestrin/client";
import { S } from "@/generated/S";

type Named = Pick<User, "firstName" | "lastName" | "email">;

/** A user's display name, or their address if they have none. */
export const displayName = ({ firstName = "", lastName = "", email }: Named): string => {
  const name = `${firstName} ${lastName}`.trim().replaceAll(/\s+/g, " ");
  // A single character counts as no name: "A" gives the address, "Al" stays.
  return name.length < 2 ? email : name;
};

export const getAuthorityName = ({ authority }: Pick<User, "authority">): string => {
  if (authority === "SYS_ADMIN") return S.systemAdministrator;
  if (authority === "TENANT_ADMIN") return S.tenantAdministrator;
  return authority === "CUSTOMER_USER" ? S.customer : "";
};
