/*
 * Fetches the audit log one page at a time, with a page link that can also carry a time range, and
 * checks each reply before returning it.
 */
import type { RequestConfig } from "../http/request";
import { readAuditLog } from "../model/auditLog";
import { pageQuery, readPage, type TimePageLink } from "../model/page";
import { RestService } from "./RestService";

const readAuditLogs = readPage(readAuditLog);

export class AuditLogService extends RestService {
  async getAuditLogs(pageLink: TimePageLink, config?: RequestConfig) {
    return readAuditLogs(await this.requests.get("/api/audit/logs", { query: pageQuery(pageLink), config }));
  }
}
