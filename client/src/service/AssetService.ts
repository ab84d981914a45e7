/*
 * Looks up one asset by its id through the inherited `find`, which gives null when there is none.
 */
import type { RequestConfig } from "../http/request";
import { readAssetInfo } from "../model/asset";
import { path } from "./path";
import { RestService } from "./RestService";

export class AssetService extends RestService {
  getAssetInfo(assetId: string, config?: RequestConfig) {
    return this.find(readAssetInfo, path`/api/asset/info/${assetId}`, config);
  }
}
