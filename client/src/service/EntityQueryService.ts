/*
 * Runs entity queries on the server, either for a page of rows or only for their number. Both
 * convert the query to its wire form first and check the reply afterwards.
 */
import type { RequestConfig } from "../http/request";
import { readEntityData } from "../model/entityData";
import {
  writeCountQuery,
  writeDataQuery,
  type EntityCountQuery,
  type EntityDataQuery,
} from "../model/entityQuery";
import { readPage } from "../model/page";
import { integer } from "../model/read";
import { RestService } from "./RestService";

const readRows = readPage(readEntityData);

export class EntityQueryService extends RestService {
  async findEntityDataByQuery(query: EntityDataQuery, config?: RequestConfig) {
    // `free` comes after the spread, so it holds whatever the caller's config says. Spreading an
    // undefined config adds nothing.
    return readRows(
      await this.requests.post("/api/entitiesQuery/find", {
        body: writeDataQuery(query),
        config: { ...config, free: true },
      }),
    );
  }

  async countEntitiesByQuery(query: EntityCountQuery, config?: RequestConfig) {
    return integer(
      await this.requests.post("/api/entitiesQuery/count", {
        body: writeCountQuery(query),
        config: { ...config, free: true },
      }),
    );
  }
}
