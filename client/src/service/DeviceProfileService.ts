/*
 * Reads device profiles in their short form, either one by id or a page of them. Both ways use the
 * same item reader, so a profile has the same shape wherever it came from. A missing single
 * profile gives null.
 */
import type { RequestConfig } from "../http/request";
import { readDeviceProfileInfo } from "../model/deviceProfile";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { path } from "./path";
import { RestService } from "./RestService";

const readDeviceProfileInfos = readPage(readDeviceProfileInfo);

export class DeviceProfileService extends RestService {
  getDeviceProfileInfo(deviceProfileId: string, config?: RequestConfig) {
    return this.find(readDeviceProfileInfo, path`/api/deviceProfileInfo/${deviceProfileId}`, config);
  }

  async getDeviceProfileInfos(pageLink: PageLink, config?: RequestConfig) {
    return readDeviceProfileInfos(
      await this.requests.get("/api/deviceProfileInfos", { query: pageQuery(pageLink), config }),
    );
  }
}
