/*
 * Lists update packages and downloads their files. The listing is read as checked records, while a
 * download is handed on as a stream, so a large file needn't be held in memory as a whole.
 */
import type { RequestConfig } from "../http/request";
import { readOtaPackageInfo } from "../model/ota";
import { pageQuery, readPage, type PageLink } from "../model/page";
import { nullIfNotFound } from "./nullIfNotFound";
import { path } from "./path";
import { RestService } from "./RestService";

const readOtaPackageInfos = readPage(readOtaPackageInfo);

export class OtaPackageService extends RestService {
  async getOtaPackages(pageLink: PageLink, config?: RequestConfig) {
    return readOtaPackageInfos(
      await this.requests.get("/api/otaPackages", { query: pageQuery(pageLink), config }),
    );
  }

  /** Gives the file's bytes as they arrive. */
  downloadOtaPackage(otaPackageId: string, config?: RequestConfig) {
    // The reader is only a cast and checks nothing. It holds because the request below sets
    // `asStream`; without that option the body would not be the stream that the type promises.
    return nullIfNotFound(
      (body) => body as ReadableStream<Uint8Array>,
      (config) =>
        this.requests.get(path`/api/otaPackage/${otaPackageId}/download`, { config, asStream: true }),
      config,
    );
  }
}
