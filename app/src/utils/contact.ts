import type { Customer, Tenant } from "@kestrin/client";

/** A company or a customer: somebody with a name, an address, a phone number. */
export type Contact = Tenant | Customer;

/** Country, city and street, as far as they are known. */
export const contactToShortAddress = ({ country, city, address }: Partial<Contact>): string | undefined =>
  [country, city, address].filter(Boolean).join(", ") || undefined;
