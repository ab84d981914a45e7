/*
 * Keeps the dashboards in one map and offers the operations by which they are read and changed.
 * Access by id goes through get, which tells an unknown dashboard from a forbidden one, so update,
 * remove and publish can't skip that check. Changes are made on the stored object itself and
 * reported to the audit log. The map is also handed out directly, and code that uses it has to do
 * its own checks.
 */
import { type Account, forbidden, notFound, type Simulator } from "../../area";
import type { Audit } from "../audit_log/audit";
import type { Business } from "../company/company";
import { entityId, isAdministrator } from "../../entities";

export interface Dashboard {
  readonly id: string;
  readonly createdTime: number;
  readonly tenantId: string;
  title: string;
  image?: string;
  mobileHide?: boolean;
  mobileOrder?: number;
  configuration: Record<string, unknown>;
  /** The customers whose users may open it. */
  readonly assigned: Set<string>;
  /**
   * Kept apart from the assigned customers; infoJson merges the two for replies.
   */
  isPublic: boolean;
  /** Who saved it last. */
  savedBy?: string;
}

/**
 * What a save may set. The id, tenant, assignments and public state are left out, so content can't
 * change them by its type.
 */
export type DashboardContent = Partial<
  Pick<Dashboard, "image" | "mobileHide" | "mobileOrder" | "configuration">
> & { readonly title: string };

export type Dashboards = ReturnType<typeof createDashboards>;

/** The dashboards and their changes, for the platform's routes and the brand backend. */
export function createDashboards(
  { clock, random }: Pick<Simulator, "clock" | "random">,
  { customers }: Business,
  { record }: Audit,
) {
  const all = new Map<string, Dashboard>();
  /** The customer for people without an account. */
  const publicCustomer = random.uuid();

  // A system administrator sees every dashboard. Others must be in its tenant and be an
  // administrator there or belong to an assigned customer.
  const sees = (account: Account, { tenantId, assigned }: Dashboard) =>
    account.authority === "SYS_ADMIN" ||
    (tenantId === account.tenantId && (isAdministrator(account) || assigned.has(account.customerId)));

  const get = (account: Account, id: string) => {
    const dashboard = all.get(id);
    if (!dashboard) throw notFound();
    if (!sees(account, dashboard)) throw forbidden();
    return dashboard;
  };

  // Writes the audit entry. The time is passed only on creation, so that a backdated dashboard has
  // an equally old entry.
  const did = (
    account: Account,
    action: Parameters<typeof record>[1],
    { id, title, tenantId }: Dashboard,
    at?: number,
  ) => record(account, action, "DASHBOARD", { id, name: title, tenantId, customerId: "" }, { title }, { at });

  // The summary without the configuration. A public dashboard lists the public customer after the
  // assigned ones, though that id is never put into the assigned set here.
  const infoJson = (dashboard: Dashboard) => ({
    id: entityId("DASHBOARD", dashboard.id),
    createdTime: dashboard.createdTime,
    tenantId: entityId("TENANT", dashboard.tenantId),
    title: dashboard.title,
    image: dashboard.image ?? null,
    assignedCustomers: [
      ...[...dashboard.assigned].map((id) => ({
        customerId: entityId("CUSTOMER", id),
        title: customers.get(id)?.title ?? "",
        isPublic: false,
      })),
      ...(dashboard.isPublic
        ? [{ customerId: entityId("CUSTOMER", publicCustomer), title: "Public", isPublic: true }]
        : []),
    ],
    mobileHide: dashboard.mobileHide ?? false,
    mobileOrder: dashboard.mobileOrder ?? null,
  });

  return {
    all,
    publicCustomer,
    // If titles repeat, this finds the one created first, as a map keeps the order of insertion.
    named: (title: string) => [...all.values()].find((dashboard) => dashboard.title === title),
    get,
    infoJson,
    json: (dashboard: Dashboard) => ({ ...infoJson(dashboard), configuration: dashboard.configuration }),
    visible: (account: Account) => [...all.values()].filter((dashboard) => sees(account, dashboard)),

    /** A customer user's own dashboard is for everyone at that customer. */
    create(account: Account, content: DashboardContent, daysAgo = 0) {
      // The order of the spread matters: content may replace the empty configuration, but the id,
      // time and owner below it win over anything in content. With daysAgo 60 the creation time
      // lies 5,184,000,000 ms back.
      const dashboard: Dashboard = {
        configuration: {},
        ...content,
        id: random.uuid(),
        createdTime: clock.now() - daysAgo * 86_400_000,
        tenantId: account.tenantId,
        assigned: new Set(account.customerId ? [account.customerId] : []),
        isPublic: false,
        savedBy: account.email,
      };
      all.set(dashboard.id, dashboard);
      did(account, "ADDED", dashboard, dashboard.createdTime);
      return dashboard;
    },

    update(account: Account, id: string, content: DashboardContent) {
      // Changes the stored object in place, so earlier references see the update. Fields missing
      // from content, such as the image, keep their values.
      const dashboard = Object.assign(get(account, id), content, { savedBy: account.email });
      did(account, "UPDATED", dashboard);
      return dashboard;
    },

    remove(account: Account, id: string) {
      // Comes before the deletion, so that a refusal leaves the map untouched and the audit entry
      // still has the title.
      const dashboard = get(account, id);
      all.delete(id);
      did(account, "DELETED", dashboard);
    },

    publish(account: Account, id: string, isPublic: boolean) {
      const dashboard = get(account, id);
      // Publishing what is already public succeeds without a second audit entry. The comparison
      // must precede the assignment below.
      if (dashboard.isPublic !== isPublic)
        did(account, isPublic ? "ASSIGNED_TO_CUSTOMER" : "UNASSIGNED_FROM_CUSTOMER", dashboard);
      dashboard.isPublic = isPublic;
      return dashboard;
    },
  };
}
