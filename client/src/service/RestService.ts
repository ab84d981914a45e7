import type { RequestConfig, Requests } from "../http/request";
import type { Reader } from "../model/read";
import { nullIfNotFound } from "./nullIfNotFound";

/** One area of the server's REST API. */
export abstract class RestService {
  protected readonly requests: Requests;

  constructor(requests: Requests) {
    this.requests = requests;
  }

  /** Reads the item that a path stands for, `null` when there is none. */
  protected find<T>(read: Reader<T>, path: string, config?: RequestConfig): Promise<T | null> {
    return nullIfNotFound(read, (config) => this.requests.get(path, { config }), config);
  }
}
