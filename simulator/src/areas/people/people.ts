import { type Account, type Authority, Refusal, type Simulator } from "../../area";
import { type AccountName, ACCOUNTS, DEMO_PASSWORD } from "./demoAccounts";

const DAY = 86_400_000;

export interface User {
  readonly id: string;
  readonly createdTime: number;
  readonly tenantId: string;
  /** Empty for an administrator. */
  customerId: string;
  email: string;
  authority: Authority;
  firstName?: string;
  lastName?: string;
  phone?: string;
  additionalInfo: Record<string, unknown>;
  /** The current one last; none until the account is activated. */
  passwords: string[];
  passwordSince: number;
  lastLoginTs?: number;
  enabled: boolean;
  /** By the company: the platform still lets the user in, the brand backend doesn't. */
  suspended: boolean;
  /** After too many wrong passwords. */
  locked: boolean;
  /** The user must set a second factor up before anything else. */
  needsSecondFactor: boolean;
}

export type Held = Pick<Account, "customerId">;

export interface Rights {
  readonly expiry?: unknown;
  readonly dash?: Readonly<Record<string, unknown>>;
  readonly device?: Readonly<Record<string, unknown>>;
  readonly deviceSections?: Readonly<Record<string, unknown>>;
}

/** Who does something: a person, or the name of something automatic, such as an automation. */
export type Actor = Pick<Account, "userId" | "email"> | string;

export interface Company {
  readonly tenantId: string;
  readonly tenantName: string;
  /** The customer that the demo users belong to; also the first site's id. */
  readonly customerId: string;
  readonly customerName: string;
  /** Each site is a customer of its own to the platform. */
  readonly sites: { readonly id: string; name: string }[];
}

/** The user as an account, in their own site. */
export const accountOf = ({ id, tenantId, customerId, email, authority }: User): Account => ({
  userId: id,
  tenantId,
  customerId,
  email,
  authority,
});

export const userJson = (user: User) => ({
  id: { entityType: "USER", id: user.id },
  createdTime: user.createdTime,
  additionalInfo: user.additionalInfo,
  tenantId: { entityType: "TENANT", id: user.tenantId },
  ...(user.customerId && { customerId: { entityType: "CUSTOMER", id: user.customerId } }),
  email: user.email,
  authority: user.authority,
  firstName: user.firstName,
  lastName: user.lastName,
  phone: user.phone,
});

export type People = ReturnType<typeof peopleArea>;

/** The demo company and everyone who has an account. */
export function peopleArea({ clock, random }: Pick<Simulator, "clock" | "random">) {
  const customerId = random.uuid();
  const company: Company = {
    tenantId: random.uuid(),
    tenantName: "KESTRIN",
    customerId,
    customerName: "Harbour Foods",
    sites: [
      { id: customerId, name: "Harbour plant" },
      { id: random.uuid(), name: "Hill warehouse" },
    ],
  };

  /** A company's sites have most things in common; every other customer, such as a home, has its own. */
  const holderOf = ({ customerId }: Held) =>
    company.sites.some(({ id }) => id === customerId) ? company.customerId : customerId || company.customerId;

  const users = new Map<string, User>();

  const add = (details: Partial<User> & { email: string }): User => {
    const user: User = {
      id: random.uuid(),
      createdTime: clock.now(),
      tenantId: company.tenantId,
      customerId,
      authority: "CUSTOMER_USER",
      additionalInfo: {},
      passwords: [],
      passwordSince: clock.now(),
      enabled: true,
      suspended: false,
      locked: false,
      needsSecondFactor: false,
      ...details,
    };
    users.set(user.id, user);
    return user;
  };

  const addDemo = (name: AccountName, special: Partial<User> = {}) => {
    const { email, firstName, lastName, phone, rights } = ACCOUNTS[name];
    return add({
      email,
      firstName,
      lastName,
      phone,
      createdTime: clock.now() - 500 * DAY,
      additionalInfo: { lang: "en_US", ...(rights && { kestrinPermissions: structuredClone(rights) }) },
      passwords: [DEMO_PASSWORD],
      passwordSince: clock.now() - 30 * DAY,
      ...special,
    });
  };
  const demo: Record<AccountName, User> = {
    demo: addDemo("demo"),
    admin: addDemo("admin", { authority: "TENANT_ADMIN", customerId: "" }),
    viewer: addDemo("viewer"),
    secondFactor: addDemo("secondFactor"),
    setUp: addDemo("setUp", { needsSecondFactor: true }),
    suspended: addDemo("suspended", { suspended: true }),
    expired: addDemo("expired", { passwordSince: clock.now() - 400 * DAY }),
    shiftLead: addDemo("shiftLead"),
    editOnly: addDemo("editOnly"),
    electrician: addDemo("electrician"),
    system: addDemo("system", { authority: "SYS_ADMIN", tenantId: random.uuid(), customerId: "" }),
  };

  return {
    company,
    users,
    /** The demo accounts by what is special about them. */
    demo,
    add,
    /**
     * Whether two belong to the same company or home. What an administrator has created belongs to the demo company.
     */
    share: (one: Held, other: Held) => holderOf(one) === holderOf(other),
    byEmail(email: string) {
      const wanted = email.trim().toLowerCase();
      for (const user of users.values()) if (user.email.toLowerCase() === wanted) return user;
      return undefined;
    },
    /** The rights that an administrator has granted, until they expire. */
    rightsOf({ additionalInfo }: User) {
      const rights = additionalInfo.kestrinPermissions as Rights | undefined;
      return typeof rights?.expiry === "number" && rights.expiry < clock.now() ? undefined : rights;
    },
    /** The name for histories; null for the system. */
    nameOf(actor: Actor | undefined) {
      if (typeof actor !== "object") return actor ?? null;
      const { firstName, lastName } = users.get(actor.userId) ?? {};
      return [firstName, lastName].filter(Boolean).join(" ") || actor.email;
    },
    userOf({ userId }: Pick<Account, "userId">) {
      const user = users.get(userId);
      if (!user) throw new Refusal(401, 10, "User not found");
      return user;
    },
  };
}
