/*
 * Reads what a panel and the server tell about backups, and turns places, times and sizes into
 * text. Replies come in as unknown, and the readers give each field a fixed type with a fallback,
 * so callers needn't check the raw data. The panel's own state comes from a reply passed in, while
 * the cloud state is fetched and switched here through the backend.
 */
import { S } from "@/generated/S";
import { dateText, numberText } from "@/utils/format";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { clamp, round } from "@/utils/round";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { integer, members, text } from "../rpc/readers";

/**
 * Derived from the reader's result, so a field added there appears in the type by itself.
 */
export type PanelBackupState = ReturnType<typeof panelBackupStateFrom>;
export type CloudBackups = ReturnType<typeof cloudBackupsFrom>;

/**
 * Stands in for `keep` when the server's reply has no usable number.
 */
export const usuallyKept = 7;

/** Backups have their time in seconds. */
const moment = (seconds: unknown) => read.time(integer(seconds) * 1000) ?? 0;

/** Where a backup went: "panel", "cloud" or the name of a USB drive. */
export const copiesOf = (backup: unknown): string[] => read.asTexts(members(backup)["copies"]) ?? [];

/**
 * A missing field raises no alarm: `hasPassword` and `lastOk` are false only if the panel says
 * exactly false. So `lastOk` is also true when there was no backup at all, and only `lastAt` being
 * undefined tells that. A backup with an unusable time gets 0 instead, which still counts as a
 * backup.
 */
export const panelBackupStateFrom = (reply: unknown) => {
  const json = members(reply);
  const last = members(json["last"]);
  return {
    hasPassword: json["hasPassword"] !== false,
    lastAt: Object.keys(last).length > 0 ? moment(last["at"]) : undefined,
    lastOk: last["ok"] !== false,
    lastCopies: copiesOf(last),
    lastErrorCode: read.text(members(last["error"])["code"]),
    cloudLinked: json["cloudLinked"] === true,
    panelSendsToCloud: members(json["settings"])["cloud"] === true,
  };
};

const cloudBackupsFrom = (reply: unknown) => {
  const json = members(reply);
  return {
    /** Whether this server keeps backups of panels at all. */
    available: json["available"] === true,
    on: json["on"] === true,
    keep: read.whole(json["keep"]) ?? usuallyKept,
    backups: read.records(json["backups"], (kept) => ({
      at: moment(kept["at"]),
      name: text(kept["name"]),
      size: integer(kept["size"]),
    })),
  };
};

const cloudPath = (deviceId: string) => path`/api/devices/${deviceId}/backups/cloud`;

export const fetchCloudBackups = async (backend: KestrinBackend, deviceId: string) =>
  cloudBackupsFrom(read.objectOrFail(await backend.get(cloudPath(deviceId))));

/** Turning it off doesn't delete the stored backups. Undefined if the reply is empty. */
export const keepCloudBackups = async (backend: KestrinBackend, deviceId: string, on: boolean) => {
  // Both requests use the path that the state is fetched from: POST turns the backups on, DELETE
  // turns them off.
  const reply = await (on ? backend.post(cloudPath(deviceId)) : backend.delete(cloudPath(deviceId)));
  // An empty reply must not go through the reader, which would turn it into a state with
  // `available` and `on` both false.
  return "available" in members(reply) ? cloudBackupsFrom(reply) : undefined;
};

/**
 * Every word other than the two known ones is taken as the name of a USB drive.
 */
const placeText = (copy: string) => {
  if (copy === "panel") return S.pcBackupsOnPanel;
  return copy === "cloud" ? S.pcBackupsInConnect : S.pcBackupsOnUsb(copy);
};

export const placesText = (copies: readonly string[]): string => copies.map(placeText).join(", ");

export const backupTimeText = (at: number): string => dateText(at, "date", "time24");

/**
 * At least 1 KB is shown, so a tiny or empty backup doesn't read as 0 KB. Otherwise it rounds to
 * the nearest: 1535 bytes are just under 1.5 and give 1 KB, 1536 give 2 KB.
 */
export const sizeText = (bytes: number): string => `${numberText(clamp(round(bytes / 1024), 1, 2 ** 30))} KB`;
