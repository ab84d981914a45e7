/*
 * Requests tenants and passes the replies through readers: one tenant goes through the inherited
 * find, while a listing sends its page link as query parameters and reads a page of tenants.
 */
import type { RequestConfig } from "../http/request";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { readTenant } from "../model/tenant";
import { path } from "./path";
import { RestService } from "./RestService";

const readTenants = readPage(readTenant);

export class TenantService extends RestService {
  getTenant(tenantId: string, config?: RequestConfig) {
    return this.find(readTenant, path`/api/tenant/${tenantId}`, config);
  }

  async getTenants(pageLink: PageLink, config?: RequestConfig) {
    return readTenants(await this.requests.get("/api/tenants", { query: pageQuery(pageLink), config }));
  }
}
