/*
 * Fills the "Lakeside Hotel" customer with users whose permissions differ in one respect each,
 * starting from the common set that `operator` returns.
 */
import type { Ground } from "../../ground";
import { DEMO_PASSWORD } from "../people/demoAccounts";

const DAY = 86_400_000;

/**
 * Turns "rename control" into { rename: true, control: true }.
 */
const granted = (keys: string) => Object.fromEntries(keys.split(" ").map((key) => [key, true]));

/**
 * A function, so that each user gets an object of their own.
 */
const operator = () => ({
  tier: "operator",
  pages: granted(
    "dashboards operations devices alarms health energy water environment production notifications",
  ),
  dash: granted("edit rename rearrange"),
  device: granted("rename control"),
  ai: granted("chat"),
  aiLimits: { daily: 20, monthly: 300 },
});

/** The people of another customer, one in each state that an administrator meets. */
export function demoUsers({ clock, company, people }: Ground) {
  const hotel = [...company.customers.values()].find(({ title }) => title === "Lakeside Hotel");
  const customerId = hotel?.id ?? "";
  // `enabled` is stored twice, on the user and in the additional info, and the two have to agree.
  const add = (firstName: string, lastName: string, kestrinPermissions: object, enabled = true) =>
    people.add({
      customerId,
      email: `${firstName.toLowerCase()}@lakeside.example`,
      firstName,
      lastName,
      enabled,
      passwords: [DEMO_PASSWORD],
      additionalInfo: { kestrinPermissions, userCredentialsEnabled: enabled },
    });

  add("Mara", "Jensen", operator());
  // The spread is shallow: `pages` is replaced as a whole, leaving just these three.
  add("Tomas", "Ruiz", { ...operator(), pages: granted("dashboards devices energy") });
  // Expired 12 days before the simulator's present time.
  add("Priya", "Nair", { ...operator(), expiry: clock.now() - 12 * DAY });
  add("Jonas", "Weber", operator(), false);
  // Invited, and not yet activated.
  people.add({ customerId, email: "reception@lakeside.example" });
  return {};
}
