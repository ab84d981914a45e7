/*
 * Lists, reads, saves, deletes and publishes dashboards. The tenant's and the customer's listings
 * differ only in their path and share one private method. Single lookups go through `find`, and
 * the two calls that change public access use `nullIfNotFound` directly, because they aren't GET
 * requests. Saving and deleting have no such conversion, so a failed request rejects.
 */
import type { RequestConfig } from "../http/request";
import { readDashboard, readDashboardInfo, writeDashboard, type DashboardDraft } from "../model/dashboard";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { nullIfNotFound } from "./nullIfNotFound";
import { path } from "./path";
import { RestService } from "./RestService";

const readDashboardInfos = readPage(readDashboardInfo);

export class DashboardService extends RestService {
  /** `mobile` leaves out the dashboards that are hidden on phones. */
  getTenantDashboards(pageLink: PageLink, mobile?: boolean, config?: RequestConfig) {
    return this.#getDashboards("/api/tenant/dashboards", pageLink, mobile, config);
  }

  getCustomerDashboards(customerId: string, pageLink: PageLink, mobile?: boolean, config?: RequestConfig) {
    return this.#getDashboards(path`/api/customer/${customerId}/dashboards`, pageLink, mobile, config);
  }

  /**
   * The parameter `path` hides the imported template tag of that name, so callers have to build
   * the finished path before they pass it in.
   */
  async #getDashboards(path: string, pageLink: PageLink, mobile?: boolean, config?: RequestConfig) {
    // Undefined leaves the parameter out, while false is sent as "false". The two are different
    // requests, so a plain truthiness check would not do here.
    const query = { ...pageQuery(pageLink), ...(mobile === undefined ? {} : { mobile: String(mobile) }) };
    return readDashboardInfos(await this.requests.get(path, { query, config }));
  }

  getDashboardInfo(dashboardId: string, config?: RequestConfig) {
    return this.find(readDashboardInfo, path`/api/dashboard/info/${dashboardId}`, config);
  }

  getDashboard(dashboardId: string, config?: RequestConfig) {
    return this.find(readDashboard, path`/api/dashboard/${dashboardId}`, config);
  }

  /**
   * The draft is converted before it is sent, and the result is read from the reply: use the
   * returned dashboard from then on, not the draft.
   */
  async saveDashboard(dashboard: DashboardDraft, config?: RequestConfig) {
    return readDashboard(
      await this.requests.post("/api/dashboard", { body: writeDashboard(dashboard), config }),
    );
  }

  async deleteDashboard(dashboardId: string, config?: RequestConfig) {
    await this.requests.delete(path`/api/dashboard/${dashboardId}`, { config });
  }

  /**
   * The inner `config` hides the outer one on purpose of the call's shape: the request must use
   * what `nullIfNotFound` hands to it.
   */
  makeDashboardPublic(dashboardId: string, config?: RequestConfig) {
    return nullIfNotFound(
      readDashboard,
      (config) => this.requests.post(path`/api/customer/public/dashboard/${dashboardId}`, { config }),
      config,
    );
  }

  /**
   * Uses the same path as making it public, with DELETE. The reply is still read as a dashboard,
   * unlike that of `deleteDashboard`.
   */
  makeDashboardPrivate(dashboardId: string, config?: RequestConfig) {
    return nullIfNotFound(
      readDashboard,
      (config) => this.requests.delete(path`/api/customer/public/dashboard/${dashboardId}`, { config }),
      config,
    );
  }
}
