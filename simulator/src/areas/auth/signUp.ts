import { bodyOf, notFound, type Simulator } from "../../area";
import { createHook } from "../../hook";
import { FULL_RIGHTS } from "../people/demoAccounts";
import type { People, User } from "../people/people";
import type { Passwords } from "./passwords";

const FIELDS = ["firstName", "lastName", "email", "phone"] as const;
const BUSINESS_FIELDS = [...FIELDS, "company"] as const;

/**
 * New accounts: POST "/api/signup" of the brand backend with `kind` ("home" or "business"), `firstName`, `lastName`,
 * `email`, `phone` and, for a business, `company`. A home gets its activation mail at once, a business once somebody
 * has approved it; the reply's `pending` tells which.
 */
export type SignUp = ReturnType<typeof signUpArea>;

export function signUpArea({ brand, random }: Simulator, people: People, passwords: Passwords) {
  const pending = new Map<string, User>();
  /** Each new account is a customer of its own, with its first person as the owner. */
  const newCustomers = createHook<{ id: string; title: string }>();

  brand.post("/api/signup", async (request) => {
    const body = await bodyOf(request);
    const isPending = body.kind === "business";
    const wanted = isPending ? BUSINESS_FIELDS : FIELDS;
    const missing = wanted.find((field) => typeof body[field] !== "string" || !body[field].trim());
    if (missing) return request.json({ error: "missing_field", details: missing }, 400);
    const { firstName, lastName, company, email, phone } = body as Record<
      (typeof BUSINESS_FIELDS)[number],
      string
    >;
    const known = people.byEmail(email);
    // A known address gets the same answer, so that strangers can't find out who has an account.
    if (!known) {
      const customerId = random.uuid();
      newCustomers.tell({ id: customerId, title: company ?? `${firstName} ${lastName}` });
      const user = people.add({
        firstName,
        lastName,
        email,
        phone,
        customerId,
        additionalInfo: { company, kestrinPermissions: structuredClone(FULL_RIGHTS) },
        enabled: !isPending,
      });
      if (isPending) pending.set(email, user);
      else passwords.sendActivationMail(user);
    }
    return request.json({ pending: isPending });
  });

  return {
    onNewCustomer: newCustomers.on,
    approve(email: string) {
      const user = pending.get(email);
      if (!user) throw notFound();
      pending.delete(email);
      user.enabled = true;
      passwords.sendActivationMail(user);
    },
  };
}
