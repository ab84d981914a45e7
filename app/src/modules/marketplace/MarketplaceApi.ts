/*
 * Lists ready-made templates and installs one on a device. Each entry passes through
 * `readTemplate`, which fills gaps with defaults, so a `Template` has all its fields.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/** A ready-made automation or scene. */
export type Template = Readonly<ReturnType<typeof readTemplate>>;

type Install = {
  deviceId: string;
  name: string;
  description: string;
  tz?: string;
  lat?: number;
  lng?: number;
};

/**
 * A missing id becomes empty text and the entry stays in the list. `needsLocation` takes only a
 * real `true`, not the text "true".
 */
export const readTemplate = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  category: read.asText(json["category"]) ?? "other",
  name: read.asText(json["name"]) ?? "",
  description: read.asText(json["description"]) ?? "",
  /** "scene", or anything else for an automation. */
  kind: read.asText(json["kind"]) ?? "automation",
  needsLocation: json["needsLocation"] === true,
});

export const MarketplaceApi = {
  key: ["templates"] as const,

  list: async (backend: KestrinBackend) =>
    read.objectsIn(await backend.get("/api/templates"), "templates").map(readTemplate),

  /** Returns the kind of what was created. */
  async install(backend: KestrinBackend, { id, kind }: Template, body: Install) {
    // The reply's `installed` goes first; without it, the template's own kind is returned.
    const reply = read.object(await backend.post(path`/api/templates/${id}/install`, body));
    return read.asText(reply["installed"]) ?? kind;
  },
};
