/*
 * Creates one demo company with its users in memory and answers the sign-in and user routes from
 * them. Login finds a user by email, turns the record into a token holder and starts a session; a
 * refresh token leads back to the same record through its user id. The users map is the shared
 * state: the routes and the returned functions read it at each call, so a change to a user shows
 * in the next answer.
 */
import { type Account, type Authority, bodyOf, notFound, Refusal, type Simulator } from "../area";
import type { TokenPair, Tokens } from "../tokens";

/** Every demo account has this password. */
export const DEMO_PASSWORD = "Kestrin-demo-1";

/**
 * The demo accounts share this object rather than copies of it. A change in place through one
 * user's additionalInfo would therefore reach the others, and the viewer too, whose copy replaces
 * only the device member.
 */
const FULL_RIGHTS = {
  pages: Object.fromEntries(
    "dashboards operations devices fleet automation energy water environment production health notifications assets alarms dataExport scheduler program"
      .split(" ")
      .map((page) => [page, true]),
  ),
  dash: { edit: true, rename: true, rearrange: true, addWidgets: true, deleteWidgets: true },
  device: { control: true, rename: true, config: true },
  ai: { assistant: true },
};

/** A sign-in for each kind of user. */
export const ACCOUNTS = {
  demo: {
    email: "demo@kestrin.example",
    who: "customer user with every right",
    firstName: "Dana",
    lastName: "Meyer",
  },
  admin: {
    email: "admin@kestrin.example",
    who: "tenant administrator",
    firstName: "Ada",
    lastName: "Okafor",
  },
  viewer: {
    email: "viewer@kestrin.example",
    who: "customer user without device control",
    firstName: "Vik",
    lastName: "Rao",
  },
  secondFactor: {
    email: "code@kestrin.example",
    who: "must enter a second factor",
    firstName: "Cora",
    lastName: "Lind",
  },
  setUp: {
    email: "setup@kestrin.example",
    who: "must set a second factor up",
    firstName: "Sam",
    lastName: "Ito",
  },
  suspended: {
    email: "suspended@kestrin.example",
    who: "suspended by the company",
    firstName: "Sue",
    lastName: "Park",
  },
} as const;

export type AccountName = keyof typeof ACCOUNTS;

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
  /** Absent until the account is activated. */
  password?: string;
  enabled: boolean;
  suspended?: boolean;
}

export interface Company {
  readonly tenantId: string;
  readonly tenantName: string;
  /** The customer that the demo users belong to; also the first site's id. */
  readonly customerId: string;
  readonly customerName: string;
  /** Each site is a customer of its own to the platform. */
  readonly sites: readonly { readonly id: string; readonly name: string }[];
}

/**
 * The platform's form of a reference: the kind of entity beside its id.
 */
const idOf = (entityType: string, id: string) => ({ entityType, id });

/**
 * Leaves out the password and the enabled and suspended flags. An empty customerId is falsy, so
 * spreading it adds nothing and an administrator's record has no customerId member at all.
 */
export const userJson = (user: User) => ({
  id: idOf("USER", user.id),
  createdTime: user.createdTime,
  additionalInfo: user.additionalInfo,
  tenantId: idOf("TENANT", user.tenantId),
  ...(user.customerId && { customerId: idOf("CUSTOMER", user.customerId) }),
  email: user.email,
  authority: user.authority,
  firstName: user.firstName,
  lastName: user.lastName,
  phone: user.phone,
});

export type People = ReturnType<typeof people>;

/** The demo company and everyone who can sign in. */
export function people({ clock, random, http, caller }: Simulator, tokens: Tokens) {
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

  const users = new Map<string, User>();
  // The special members are spread last and replace the defaults whole: an additionalInfo given
  // there must bring its own lang and permissions.
  const addUser = (name: AccountName, special: Partial<User> = {}) => {
    const { email, firstName, lastName } = ACCOUNTS[name];
    const user: User = {
      id: random.uuid(),
      createdTime: clock.now() - 90 * 86_400_000,
      tenantId: company.tenantId,
      customerId,
      email,
      firstName,
      lastName,
      authority: "CUSTOMER_USER",
      additionalInfo: { lang: "en_US", kestrinPermissions: FULL_RIGHTS },
      password: DEMO_PASSWORD,
      enabled: true,
      ...special,
    };
    users.set(user.id, user);
    return user;
  };
  addUser("demo");
  // The empty customerId marks a user who belongs to no customer; both userJson and holderOf then
  // drop the member.
  addUser("admin", { authority: "TENANT_ADMIN", customerId: "", additionalInfo: { lang: "en_US" } });
  addUser("viewer", {
    additionalInfo: {
      lang: "en_US",
      kestrinPermissions: { ...FULL_RIGHTS, device: { control: false, rename: false, config: false } },
    },
  });
  addUser("secondFactor");
  addUser("setUp");
  addUser("suspended", { suspended: true });

  const byEmail = (email: string) => {
    const wanted = email.trim().toLowerCase();
    for (const user of users.values()) if (user.email.toLowerCase() === wanted) return user;
    return undefined;
  };

  // The second parameter lets a session run at another site than the user's own. Passing undefined
  // falls back to the user's customer, while an empty string leaves the member out.
  const holderOf = (user: User, customerId = user.customerId) => ({
    sub: user.email,
    userId: user.id,
    tenantId: user.tenantId,
    ...(customerId && { customerId }),
    firstName: user.firstName,
    lastName: user.lastName,
  });

  // For ids that come out of a token: the user may be gone by then, which is a 401 and not a 404,
  // since the session itself no longer holds.
  const userOf = ({ userId }: Pick<Account, "userId">) => {
    const user = users.get(userId);
    if (!user) throw new Refusal(401, 10, "User not found");
    return user;
  };

  http.post("/api/auth/login", async (request) => {
    const { username, password } = await bodyOf(request);
    const user = byEmail(String(username));
    // An unknown email, an account that isn't activated and a wrong password get the same answer.
    // The test for undefined comes before the comparison, so a missing password can't match a
    // missing one in the body.
    if (!user || user.password === undefined || user.password !== password)
      throw new Refusal(401, 10, "Invalid username or password");
    // Tested after the password, so only someone who knows it learns that the account is inactive.
    if (!user.enabled) throw new Refusal(401, 10, "User account is not active");
    return request.json(tokens.start(holderOf(user), user.authority));
  });

  http.post("/api/auth/token", async (request) => {
    const { refreshToken } = await bodyOf(request);
    const claims = tokens.read(String(refreshToken));
    // An access token is refused here, although it can be read in the same way.
    if (claims.scopes[0] !== "REFRESH_TOKEN") throw new Refusal(401, 10, "Invalid refresh token");
    const user = userOf(claims);
    // Name, email and authority come from the current record, but the customer and the session id
    // from the old token. A session started at the second site thus stays there when it is
    // refreshed, instead of falling back to the user's own site.
    return request.json(tokens.start(holderOf(user, claims.customerId), user.authority, claims.sessionId));
  });

  http.get("/api/auth/user", (request) => request.json(userJson(userOf(caller(request)))));

  http.get("/api/user/:id", (request) => {
    caller(request);
    const user = users.get(request.req.param("id"));
    if (!user) throw notFound();
    return request.json(userJson(user));
  });

  return {
    company,
    users,
    byEmail,
    userOf,
    holderOf,
    /** A session in one of the company's sites. */
    tokensAt: (user: User, customerId = user.customerId): TokenPair =>
      tokens.start(holderOf(user, customerId), user.authority),
  };
}
