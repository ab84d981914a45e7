import type { RequestConfig, RequestOptions } from "../http/request";
import { noteExactNumbers } from "../model/exactNumbers";
import type { EntityId } from "../model/ids";
import { listOf, text } from "../model/read";
import { toAttributes, toTimeseries, type Aggregation } from "../model/telemetry";
import { path } from "./path";
import { RestService } from "./RestService";

/** Which part of the history to read; times in milliseconds. */
export interface TimeseriesWindow {
  readonly startTs: number;
  readonly endTs: number;
  /** The most points to give for each key. */
  readonly limit: number;
  /** Which points come first, and so are within the limit: the newest, unless it is "ASC". */
  readonly orderBy?: "ASC" | "DESC";
  readonly agg?: Aggregation;
  /** The span that each aggregated point stands for. */
  readonly interval?: number;
  readonly useStrictDataTypes?: boolean;
}

const readKeys = listOf(text);

const telemetry = ({ entityType, id }: EntityId) => path`/api/plugins/telemetry/${entityType}/${id}`;

export class AttributeService extends RestService {
  async getAttributeKvEntries(entityId: EntityId, keys: readonly string[], config?: RequestConfig) {
    return toAttributes(await this.#values("attributes", entityId, { keys: keys.join(",") }, config));
  }

  /** The newest point of each key that has one. */
  async getLatestTimeseries(entityId: EntityId, keys: readonly string[], config?: RequestConfig) {
    const query = { keys: keys.join(","), useStrictDataTypes: "true" };
    return toTimeseries(await this.#values("timeseries", entityId, query, config));
  }

  async getTimeseries(
    entityId: EntityId,
    keys: readonly string[],
    {
      startTs,
      endTs,
      limit,
      agg = "NONE",
      interval = 0,
      orderBy = "DESC",
      useStrictDataTypes = true,
    }: TimeseriesWindow,
    config?: RequestConfig,
  ) {
    const query = {
      keys: keys.join(","),
      interval: String(interval),
      agg,
      limit: String(limit),
      orderBy,
      useStrictDataTypes: String(useStrictDataTypes),
      startTs: String(startTs),
      endTs: String(endTs),
    };
    return toTimeseries(await this.#values("timeseries", entityId, query, config));
  }

  #values(
    of: "attributes" | "timeseries",
    entityId: EntityId,
    query: RequestOptions["query"],
    config?: RequestConfig,
  ) {
    const options = { query, config, beforeDecoding: noteExactNumbers };
    return this.requests.get(`${telemetry(entityId)}/values/${of}`, options);
  }

  async getTimeseriesKeys(entityId: EntityId, config?: RequestConfig) {
    return readKeys(await this.requests.get(`${telemetry(entityId)}/keys/timeseries`, { config }));
  }

  /** Writes attributes that the device reads, too. Returns whether that worked; never throws. */
  async saveDeviceAttributes(deviceId: string, attributes: Readonly<Record<string, unknown>>) {
    try {
      await this.requests.post(path`/api/plugins/telemetry/${deviceId}/SHARED_SCOPE`, {
        body: attributes,
        config: { ignoreErrors: true },
      });
      return true;
    } catch {
      return false;
    }
  }
}
