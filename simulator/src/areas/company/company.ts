/*
 * Holds the tenants, their customers and the building areas of the demo company, and answers the
 * platform's requests for them. `createCompany` fills three maps from the demo data, in order:
 * tenants, then customers, then the assets of each site. Customers who sign up later enter the
 * same map through `addCustomer`. The routes fetch the caller's account first and let
 * `administratorsOnly` and `reach` decide on access, then turn the plain ids of a record into
 * entity ids for the answer.
 */
import type { Simulator } from "../../area";
import { pageOf } from "../../paging";
import { administratorsOnly, entityId, entityIdOrNull, type Owned, reach } from "../../entities";
import type { SignUp } from "../auth/signUp";
import type { People } from "../people/people";

export interface Tenant {
  readonly id: string;
  readonly createdTime: number;
  readonly title: string;
  readonly region: string;
  readonly country: string;
  readonly city: string;
  readonly email: string;
}

/** A customer owns itself, so its own users may read it. */
export interface Customer extends Owned {
  readonly id: string;
  readonly createdTime: number;
  readonly title: string;
  readonly country: string;
  readonly city: string;
  readonly address: string;
}

/** A building, or an area of one. */
export interface Asset extends Owned {
  readonly id: string;
  readonly createdTime: number;
  readonly name: string;
  readonly type: string;
  readonly label: string;
  /** The asset that it lies in; empty for one directly in its site. */
  readonly parentId: string;
}

const tenantJson = ({ id, ...tenant }: Tenant) => ({
  id: entityId("TENANT", id),
  ...tenant,
  additionalInfo: null,
});

/**
 * Picks its fields by name, so the `customerId` that a customer carries for the access check stays
 * out of the answer.
 */
const customerJson = ({ id, createdTime, tenantId, title, country, city, address }: Customer) => ({
  id: entityId("CUSTOMER", id),
  createdTime,
  tenantId: entityId("TENANT", tenantId),
  title,
  country,
  city,
  address,
  additionalInfo: null,
});

/** Areas of the demo sites, each with those inside it. */
const AREAS: Record<string, Record<string, string[]>> = {
  "Harbour plant": {
    "Packing hall": ["Line 1", "Line 2"],
    "Cold store": ["Freezer room", "Chill room"],
    "Boiler room": [],
    Offices: [],
  },
  "Hill warehouse": { "Loading bay": [], "High rack": ["Aisle A", "Aisle B"], Yard: [] },
};

const OTHER_TENANTS = ["Alder Works", "Brook Estates", "Cedar Farms", "Dune Hotels", "Elm Transport"];
const OTHER_CUSTOMERS = ["Lakeside Hotel", "Mill Street Bakery", "Quarry Stone"];
const DAY = 86_400_000;

export type Business = ReturnType<typeof createCompany>;

/** Tenants, their customers and the assets that these own. */
export function createCompany(
  { clock, random, http, caller, signUp }: Simulator & { signUp: SignUp },
  { company: demo }: People,
) {
  const tenants = new Map<string, Tenant>();
  const customers = new Map<string, Customer>();
  const assets = new Map<string, Asset>();
  // The moment this many days before now, by the simulator's clock.
  const since = (days: number) => clock.now() - days * DAY;

  // The demo tenant comes first and keeps its known id, which the customers and assets below refer
  // to; the others get random ones. Each is a day younger than the one before: 400 days, 399 and
  // so on.
  [demo.tenantName, ...OTHER_TENANTS].forEach((title, index) => {
    const id = index ? random.uuid() : demo.tenantId;
    const email = `office@${title.toLowerCase().replaceAll(" ", "-")}.example`;
    const place = { region: "Global", country: "India", city: "Port Neelam" };
    tenants.set(id, { id, createdTime: since(400 - index), title, email, ...place });
  });

  // `more` is spread last, so it overrides the defaults. Without it, the customer is created now
  // and has an empty country, city and address.
  const addCustomer = (id: string, title: string, more: Partial<Customer> = {}) => {
    const nowhere = { country: "", city: "", address: "" };
    const owner = { tenantId: demo.tenantId, customerId: id };
    customers.set(id, { id, createdTime: clock.now(), title, ...owner, ...nowhere, ...more });
  };
  // Keeps the id that the sign-up gave, so that the new account's `customerId` leads to this
  // entry.
  signUp.onNewCustomer(({ id, title }) => addCustomer(id, title));
  const addDemoCustomer = (id: string, title: string, index: number) =>
    addCustomer(id, title, {
      createdTime: since(300 - index),
      country: "India",
      city: "Port Neelam",
      address: `${index + 3} Quay Street`,
    });
  // Each site is a customer under the site's own id. The one that the demo users belong to carries
  // the customer's name in place of the site's.
  demo.sites.forEach(({ id, name }, index) =>
    addDemoCustomer(id, id === demo.customerId ? demo.customerName : name, index),
  );
  // The index goes on after the sites, so that house numbers and creation days don't repeat. With
  // two sites, the first of these has index 2, number 5 and an age of 298 days.
  OTHER_CUSTOMERS.forEach((title, index) => addDemoCustomer(random.uuid(), title, demo.sites.length + index));

  const addAsset = (customerId: string, name: string, type: string, parentId = "") => {
    const id = random.uuid();
    const owner = { tenantId: demo.tenantId, customerId };
    // Adding the map's size, in milliseconds, gives every asset a later time than the one before,
    // even though all are made in the same instant. Sorting by creation therefore keeps their
    // order.
    assets.set(id, { id, createdTime: since(200) + assets.size, ...owner, name, type, label: "", parentId });
    return id;
  };
  for (const site of demo.sites)
    for (const [name, inside] of Object.entries(AREAS[site.name] ?? {})) {
      // The area is added before its rooms, because they need its id as their parent. "Harbour
      // plant" becomes eight assets this way, four areas and four rooms. A site without an entry
      // in `AREAS` gets none.
      const parent = addAsset(site.id, name, "Building area");
      for (const part of inside) addAsset(site.id, part, "Room", parent);
    }

  http.get("/api/tenants", (request) => {
    // A system administrator sees all tenants, any other administrator only the demo tenant.
    const { authority } = administratorsOnly(caller(request));
    const visible = [...tenants.values()].filter(
      ({ id }) => authority === "SYS_ADMIN" || id === demo.tenantId,
    );
    return request.json(pageOf(visible.map(tenantJson), request.req.query(), undefined, ["title", "region"]));
  });

  // Only ids, because lists of the own tenant have similar paths, such as "/api/tenant/dashboards".
  http.get("/api/tenant/:id{[0-9a-f-]{36}}", (request) => {
    const id = request.req.param("id");
    const tenant = tenants.get(id);
    reach(administratorsOnly(caller(request)), tenant && { tenantId: id, customerId: "" });
    return request.json(tenant && tenantJson(tenant));
  });

  http.get("/api/customer/:id", (request) =>
    request.json(customerJson(reach(caller(request), customers.get(request.req.param("id"))))),
  );

  http.get("/api/asset/info/:id", (request) => {
    // The customer's title is looked up at each request, and is null if the asset's customer isn't
    // in the map.
    const asset = reach(caller(request), assets.get(request.req.param("id")));
    return request.json({
      id: entityId("ASSET", asset.id),
      createdTime: asset.createdTime,
      additionalInfo: null,
      tenantId: entityId("TENANT", asset.tenantId),
      customerId: entityIdOrNull("CUSTOMER", asset.customerId),
      name: asset.name,
      type: asset.type,
      label: asset.label,
      customerTitle: customers.get(asset.customerId)?.title ?? null,
      customerIsPublic: false,
      assetProfileName: asset.type,
    });
  });

  // These are the live maps and not copies: what other areas change in them shows in the routes
  // above.
  return { tenants, customers, assets, addCustomer };
}
