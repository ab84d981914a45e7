import { baseData } from "./base";
import { CustomerId, DashboardId, TenantId } from "./ids";
import { flag, integer, listOf, object, optional, record, text, withDefault, type Read } from "./read";

const readShortCustomerInfo = record({
  customerId: CustomerId.read,
  title: text,
  isPublic: withDefault(flag, false),
});
export type ShortCustomerInfo = Read<typeof readShortCustomerInfo>;

const dashboardInfo = {
  ...baseData(DashboardId.read),
  tenantId: TenantId.read,
  title: text,
  image: optional(text),
  assignedCustomers: withDefault(listOf(readShortCustomerInfo), []),
  mobileHide: optional(flag),
  mobileOrder: optional(integer),
};

export const readDashboardInfo = record(dashboardInfo);
export type DashboardInfo = Read<typeof readDashboardInfo>;

export const readDashboard = record({
  ...dashboardInfo,
  /** The dashboard's document. What it holds is the business of whoever draws it. */
  configuration: object,
  externalId: optional(DashboardId.read),
});
export type Dashboard = Read<typeof readDashboard>;

/** A dashboard to save: a title makes a new one, an `id` replaces that one. */
export type DashboardDraft = Partial<Dashboard> & Pick<Dashboard, "title">;

export const writeDashboard = (draft: DashboardDraft) => ({
  assignedCustomers: [],
  configuration: {},
  ...draft,
});
