import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

export type ApiKey = Readonly<ReturnType<typeof readKey>>;
export type Webhook = Readonly<ReturnType<typeof readWebhook>>;
export type WebhookDraft = Pick<Webhook, "name" | "url" | "events">;

const readKey = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  name: read.asText(json["name"]) ?? "",
  /** The first characters. The rest of the key is never listed. */
  prefix: read.asText(json["prefix"]) ?? "",
  lastUsedAt: read.time(json["lastUsedAt"]),
  revokedAt: read.time(json["revokedAt"]),
});

const names = (value: unknown) =>
  read.list(value).map((name) => (typeof name === "string" ? name : JSON.stringify(name)));

/** They come as a list, or as one text with commas. None means every event. */
export const webhookEvents = (value: unknown): string[] => {
  if (typeof value !== "string") return names(value);
  return value.trim() === "*" ? [] : value.split(",").flatMap((name) => read.trimmed(name) ?? []);
};

export const readWebhook = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  name: read.asText(json["name"]) ?? "",
  url: read.asText(json["url"]) ?? "",
  events: webhookEvents(json["events"]),
  enabled: json["enabled"] !== false,
  /** Recent deliveries that failed. */
  failCount: read.whole(json["failCount"]) ?? 0,
});

const trimmed = ({ name, url, events }: WebhookDraft) => ({ name: name.trim(), url: url.trim(), events });

export const developerKeys = {
  apiKeys: ["developer", "apiKeys"],
  webhooks: ["developer", "webhooks"],
} as const;

/** Only the call that creates a key or a webhook returns its secret, and only once. Show it; never store or log it. */
export const DeveloperApi = {
  keys: async (backend: KestrinBackend) =>
    read.objectsIn(await backend.get("/api/apikeys"), "keys").map(readKey),

  createKey: async (backend: KestrinBackend, name: string) =>
    read.asText(read.object(await backend.post("/api/apikeys", { name }))["plaintext"]) ?? "",

  revokeKey: (backend: KestrinBackend, id: string) => backend.post(path`/api/apikeys/${id}/revoke`),

  async webhooks(backend: KestrinBackend) {
    const reply = await backend.get("/api/webhooks");
    return {
      webhooks: read.objectsIn(reply, "webhooks").map(readWebhook),
      offered: names(read.object(reply)["events"]),
    };
  },

  createWebhook: async (backend: KestrinBackend, draft: WebhookDraft) =>
    read.asText(read.object(await backend.post("/api/webhooks", trimmed(draft)))["secret"]) ?? "",

  changeWebhook: (backend: KestrinBackend, id: string, change: WebhookDraft | { enabled: boolean }) =>
    backend.put(path`/api/webhooks/${id}`, "name" in change ? trimmed(change) : change),

  /** Whether the test event was delivered. */
  testWebhook: async (backend: KestrinBackend, id: string) =>
    read.object(await backend.post(path`/api/webhooks/${id}/test`))["ok"] === true,

  deleteWebhook: (backend: KestrinBackend, id: string) => backend.delete(path`/api/webhooks/${id}`),
};
