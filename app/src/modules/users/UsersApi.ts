/*
 * Lists, loads and invites users through the platform's user service, and names the cache keys of
 * the lists. An invitation becomes a complete user record, in which the chosen tier is applied to
 * an empty permission map.
 */
import { CustomerId, type JsonObject, type OrvantaClient, type User } from "@kestrin/client";
import { allPages } from "@/utils/allPages";
import * as read from "@/utils/read";
import { applyAccessTier, noGrants } from "./PermissionMap";
import { accessTiers, viewer } from "./presets";

/**
 * `lists` is the common beginning of the keys that `of` makes for single customers.
 */
export const userKeys = {
  lists: ["users", "of"],
  of: (customerId: string) => ["users", "of", customerId],
} as const;

export interface Invitation {
  readonly email: string;
  readonly firstName: string;
  readonly lastName: string;
  /** The key of an access tier. */
  readonly tier: string;
  readonly sendMail: boolean;
}

export const UsersApi = {
  // Oldest first, so that a user created during the loading comes at the end and doesn't shift the
  // pages already read.
  ofCustomer: (client: OrvantaClient, customerId: string): Promise<User[]> =>
    allPages(
      (page) =>
        client.getUserService().getCustomerUsers(customerId, {
          pageSize: 100,
          page,
          sortOrder: { property: "createdTime", direction: "ASC" },
        }),
      ({ id }) => id?.id,
    ),

  get: (client: OrvantaClient, id: string) => client.getUserService().getUserById(id),

  /** `invited` is a user that an earlier try has created. It is updated. */
  async invite(
    client: OrvantaClient,
    customerId: string,
    { email, firstName, lastName, tier, sendMail }: Invitation,
    invited?: JsonObject,
  ) {
    // An unknown key gives a viewer's grants and no error.
    const plan = accessTiers.find(({ key }) => key === tier) ?? viewer;
    // The order matters: the fields of the invitation replace those of an earlier try, and its
    // `additionalInfo` is replaced as a whole.
    const user: User = {
      ...invited,
      email: email.trim(),
      authority: "CUSTOMER_USER",
      customerId: CustomerId(customerId),
      firstName: read.trimmed(firstName),
      lastName: read.trimmed(lastName),
      additionalInfo: { kestrinPermissions: applyAccessTier(noGrants, plan) },
    };
    // Awaited before the mail, so that a failed save sends no activation mail from here.
    await client.getUserService().saveUser(user, sendMail);
    // By itself the platform only mails new users.
    if (invited && sendMail) await client.getUserService().sendActivationEmail(user.email);
  },
};
