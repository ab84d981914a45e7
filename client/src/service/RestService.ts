import { OrvantaError } from "../error/OrvantaError";
import type { RequestConfig, Requests } from "../http/request";
import type { Reader } from "../model/read";
import { nullIfNotFound } from "./nullIfNotFound";

/** One area of the server's REST API. */
export abstract class RestService {
  protected readonly requests: Requests;

  constructor(requests: Requests) {
    this.requests = requests;
  }

  /** Reads the item that a path stands for, `null` when there is none. An empty reply doesn't mean that it is gone. */
  protected find<T>(read: Reader<T>, path: string, config?: RequestConfig): Promise<T | null> {
    const ask = async (config: RequestConfig) => {
      const body = await this.requests.get(path, { config });
      if (body === undefined) throw new OrvantaError("The reply is empty", { errorCode: "general" });
      return body;
    };
    return nullIfNotFound(read, ask, config);
  }
}
