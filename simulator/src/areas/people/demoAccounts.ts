/** Every demo account has this password. */
export const DEMO_PASSWORD = "Kestrin-demo-1";

/**
 * The names become the keys of the pages member, split at single spaces. A double space would add
 * a page with an empty name.
 */
const PAGES =
  "dashboards operations devices fleet automation energy water environment production health notifications assets alarms dataExport scheduler program";

/** What the owner of a company or a home may do. */
export const FULL_RIGHTS = {
  pages: Object.fromEntries(PAGES.split(" ").map((page) => [page, true])),
  dash: { edit: true, rename: true, rearrange: true, addWidgets: true, deleteWidgets: true },
  device: { control: true, rename: true, config: true },
  ai: { assistant: true },
};

/**
 * The spread is shallow: device is replaced whole, while pages, dash and ai remain the same
 * objects as in FULL_RIGHTS. That does no harm as long as whoever stores the rights copies them
 * deeply, as addDemo does with structuredClone. The same replacement applies to the accounts with
 * rights of their own: for editOnly, the members of dash that aren't listed are absent rather than
 * false.
 */
const WATCHING_ONLY = { ...FULL_RIGHTS, device: { control: false, rename: false, config: false } };

/** A sign-in for each kind of user. */
export const ACCOUNTS = {
  demo: {
    email: "demo@kestrin.example",
    who: "customer user with every right",
    firstName: "Dana",
    lastName: "Meyer",
    phone: "+4915550100",
    rights: FULL_RIGHTS,
  },
  admin: {
    email: "admin@kestrin.example",
    who: "tenant administrator",
    firstName: "Ada",
    lastName: "Okafor",
    phone: "+4915550101",
    rights: undefined,
  },
  system: {
    email: "system@kestrin.example",
    who: "system administrator: sees the tenants",
    firstName: "Noor",
    lastName: "Haddad",
    phone: "+4915550119",
    rights: undefined,
  },
  viewer: {
    email: "viewer@kestrin.example",
    who: "customer user without device control",
    firstName: "Vik",
    lastName: "Rao",
    phone: "+4915550102",
    rights: WATCHING_ONLY,
  },
  shiftLead: {
    email: "shift@kestrin.example",
    who: "has a page layout of the server's, with the activity feed",
    firstName: "Lena",
    lastName: "Brandt",
    phone: "+4915550107",
    rights: FULL_RIGHTS,
  },
  editOnly: {
    email: "edit@kestrin.example",
    who: "may edit dashboards, but not rename them, nor move, add or remove their tiles",
    firstName: "Theo",
    lastName: "Varga",
    phone: "+4915550108",
    rights: { ...FULL_RIGHTS, dash: { edit: true, rename: false } },
  },
  electrician: {
    email: "electrician@kestrin.example",
    who: "may set up only the outputs and the counters of a device",
    firstName: "Emil",
    lastName: "Novak",
    phone: "+4915550118",
    rights: {
      ...FULL_RIGHTS,
      device: { control: true, rename: false, config: false },
      deviceSections: { outputs: true, counters: true },
    },
  },
  secondFactor: {
    email: "code@kestrin.example",
    who: "must enter a second factor",
    firstName: "Cora",
    lastName: "Lind",
    phone: "+4915550103",
    rights: FULL_RIGHTS,
  },
  setUp: {
    email: "setup@kestrin.example",
    who: "must set up a second factor",
    firstName: "Sam",
    lastName: "Ito",
    phone: "+4915550104",
    rights: FULL_RIGHTS,
  },
  suspended: {
    email: "suspended@kestrin.example",
    who: "suspended by the company: the brand backend refuses",
    firstName: "Sue",
    lastName: "Park",
    phone: "+4915550105",
    rights: FULL_RIGHTS,
  },
  expired: {
    email: "expired@kestrin.example",
    who: "password has expired",
    firstName: "Eli",
    lastName: "Novak",
    phone: "+4915550106",
    rights: FULL_RIGHTS,
  },
} as const;

/**
 * The demo record in peopleArea needs a user for each of these names, so an account added above
 * doesn't compile until it is added there too. Each account also has to name its rights, even as
 * undefined, because addDemo takes that member from whichever account it gets; with undefined, the
 * user is stored without kestrinPermissions.
 */
export type AccountName = keyof typeof ACCOUNTS;
