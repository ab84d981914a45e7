import type { AuthUser } from "@kestrin/client";

/** As much of a client as tells who is here. Each is a stay, or a start of the app, of its own. */
export const clientOf = (user?: Pick<AuthUser, "userId" | "customerId">) => ({
  stay: new AbortController().signal,
  getAuthUser: () => user,
});
