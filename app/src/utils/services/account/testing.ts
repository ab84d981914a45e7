import type { AuthUser } from "@kestrin/client";

/**
 * Only the part of a client that says who is signed in. Each one has a stay of its own, like a new start of the app.
 */
export const clientOf = (user?: Pick<AuthUser, "userId" | "customerId">) => ({
  stay: new AbortController().signal,
  getAuthUser: () => user,
});
