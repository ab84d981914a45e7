import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";

/** Work on the stored readings that the backend does device by device. */
export type DataJob = Readonly<ReturnType<typeof readDataJob>>;

const readDataJob = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "null",
  /** "measure", "retention", "delete_device" or "delete_all". */
  kind: read.text(json["kind"]) ?? "measure",
  /** "queued", "running", "cancelling", "done", "failed" or "cancelled". */
  status: read.text(json["status"]) ?? "queued",
  deviceName: read.text(json["deviceName"]),
  devicesTotal: read.whole(json["devicesTotal"]) ?? 0,
  devicesDone: read.whole(json["devicesDone"]) ?? 0,
  error: read.text(json["error"]),
  failureCount: read.list(read.object(json["result"])["failures"]).length,
});

export const DataJob = {
  fromJson: readDataJob,
  active: ({ status }: DataJob) => ["queued", "running", "cancelling"].includes(status),
  title({ kind, deviceName }: DataJob) {
    if (kind === "delete_all") return S.cmJobDeleteAll;
    if (kind === "delete_device") return S.cmJobDeleteDevice(deviceName ?? S.cmADevice);
    return kind === "retention" ? S.cmJobRetention : S.cmJobMeasure;
  },
};

/** What to delete besides the readings, and the name that was typed to confirm it. */
export interface Deletion {
  readonly includeAlarms: boolean;
  readonly includeHistory: boolean;
  readonly confirm: string;
}
