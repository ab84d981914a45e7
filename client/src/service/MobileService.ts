/*
 * Fetches what the server holds for a mobile app, identified by package name and platform, before
 * and after sign-in. Unlike lookups through `find`, an empty reply is a normal outcome here.
 */
import type { RequestConfig } from "../http/request";
import { readLoginMobileInfo, readMobileBasicInfo, type MobileInfoQuery } from "../model/mobile";
import { optional } from "../model/read";
import { RestService } from "./RestService";

export class MobileService extends RestService {
  /** Needs no sign-in. */
  async getLoginMobileInfo({ pkgName, platform }: MobileInfoQuery, config?: RequestConfig) {
    const reply = await this.requests.get("/api/noauth/mobile", { query: { pkgName, platform }, config });
    // An absent reply passes through `optional` and becomes null, so callers have a single value
    // to test for.
    return optional(readLoginMobileInfo)(reply) ?? null;
  }

  async getUserMobileInfo({ pkgName, platform }: MobileInfoQuery, config?: RequestConfig) {
    const reply = await this.requests.get("/api/mobile", { query: { pkgName, platform }, config });
    return optional(readMobileBasicInfo)(reply) ?? null;
  }
}
