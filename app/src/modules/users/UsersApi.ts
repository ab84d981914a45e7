import { CustomerId, type OrvantaClient, type User } from "@kestrin/client";
import { allPages } from "@/utils/allPages";
import * as read from "@/utils/read";
import { saveOver } from "@/widgets/form/saveOver";
import {
  applyAccessTier,
  noGrants,
  readPermsRaw,
  withoutUnset,
  type Edit,
  type PermissionMap,
} from "./PermissionMap";
import type { AccessTier } from "./presets";

export const userKeys = {
  lists: ["users", "of"],
  of: (customerId: string) => ["users", "of", customerId],
  one: (id: string) => ["users", "one", id],
} as const;

export interface Invitation {
  readonly customerId: string;
  readonly email: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly tier: AccessTier;
  readonly sendMail: boolean;
}

export class UserGone extends Error {}

export const UsersApi = {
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

  /** The platform takes only whole records, so the user is read again: nothing changed meanwhile is undone. */
  async saveAccess(client: OrvantaClient, id: string, before: PermissionMap, edit: Edit) {
    let user: User;
    await saveOver({
      before,
      edited: edit(before),
      again: edit,
      async read() {
        const now = await UsersApi.get(client, id);
        if (!now) throw new UserGone();
        user = now;
        return readPermsRaw(now.additionalInfo);
      },
      write(map) {
        const additionalInfo = { ...user.additionalInfo, kestrinPermissions: withoutUnset(map) };
        return client.getUserService().saveUser({ ...user, additionalInfo }, false);
      },
    });
  },

  async invite(
    client: OrvantaClient,
    { customerId, email, firstName, lastName, tier, sendMail }: Invitation,
  ) {
    const user: User = {
      email,
      authority: "CUSTOMER_USER",
      customerId: CustomerId(customerId),
      firstName: read.trimmed(firstName),
      lastName: read.trimmed(lastName),
      additionalInfo: { kestrinPermissions: applyAccessTier(noGrants, tier) },
    };
    await client.getUserService().saveUser(user, sendMail);
  },
};
