import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** An entry of the change log; also a stored version. */
export type Change = Readonly<ReturnType<typeof readChange>>;

export const readChange = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  /** The kind of thing that was changed: "automation", "workOrder"… */
  entity: read.text(json["entity"]) ?? "",
  entityId: read.asText(json["entityId"]) ?? "",
  entityName: read.asText(json["entityName"]),
  /** "create", "update", "revert"… */
  action: read.text(json["action"]) ?? "",
  /** Always in English. */
  summary: read.trimmed(json["summary"]),
  /** Undefined for the system. */
  userName: read.text(json["userName"]),
  createdAt: read.time(json["createdAt"]),
  /** The thing as it was stored, as JSON. */
  snapshot: isObject(json["snapshot"]) ? JSON.stringify(json["snapshot"]) : read.text(json["snapshot"]),
});

/** The kinds whose versions can be restored. */
export const canRevert = (entity: string): boolean => entity === "automation" || entity === "recipe";

export const changeKeys = {
  all: ["changes"] as const,
  list: (entity: string | undefined) => ["changes", "list", entity] as const,
  versions: ({ entity, entityId }: Change) => ["changes", "versions", entity, entityId] as const,
};

/** Of one kind of thing, or of all. */
export const fetchChanges = async (backend: KestrinBackend, entity: string | undefined) =>
  read.objectsIn(await backend.get(withQuery("/api/audit", { entity })), "changes").map(readChange);

/** Of the thing that was changed; the current version first. */
export const fetchVersions = async (backend: KestrinBackend, { entity, entityId }: Change) =>
  read
    .objectsIn(await backend.get(withQuery("/api/audit/versions", { entity, entityId })), "versions")
    .map(readChange);

export const revertTo = (backend: KestrinBackend, { id }: Change) =>
  backend.post("/api/audit/revert", { id });
