/*
 * Lists alarms page by page and changes the state of single ones. Both listings turn the page link
 * into query parameters and read the reply with the same page reader. Acknowledging and clearing
 * may give undefined instead of the alarm, so callers can't rely on getting its new state back.
 */
import type { RequestConfig } from "../http/request";
import { readAlarmInfo, type AlarmQuery, type AlarmQueryV2 } from "../model/alarm";
import { pageQuery, readPage } from "../model/page";
import { optional } from "../model/read";
import { path } from "./path";
import { RestService } from "./RestService";

const readAlarmInfos = readPage(readAlarmInfo);
/** The server may answer a success with an empty reply. */
const readChanged = optional(readAlarmInfo);

export class AlarmService extends RestService {
  async getAlarms({ entityId, pageLink }: AlarmQuery, config?: RequestConfig) {
    return readAlarmInfos(
      await this.requests.get(path`/api/alarm/${entityId.entityType}/${entityId.id}`, {
        query: pageQuery(pageLink),
        config,
      }),
    );
  }

  async getAllAlarmsV2({ pageLink, statusList }: AlarmQueryV2, config?: RequestConfig) {
    // Several statuses travel as one parameter: ["A", "B"] is sent as "A,B". Without a list the
    // parameter is left out, but an empty list is truthy and is sent as an empty string.
    const query = { ...pageQuery(pageLink), ...(statusList && { statusList: statusList.join(",") }) };
    return readAlarmInfos(await this.requests.get("/api/v2/alarms", { query, config }));
  }

  async ackAlarm(alarmId: string, config?: RequestConfig) {
    return readChanged(await this.requests.post(path`/api/alarm/${alarmId}/ack`, { config }));
  }

  async clearAlarm(alarmId: string, config?: RequestConfig) {
    return readChanged(await this.requests.post(path`/api/alarm/${alarmId}/clear`, { config }));
  }
}
