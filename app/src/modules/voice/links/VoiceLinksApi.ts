import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

const assistantIds = ["google", "alexa", "smartthings"] as const;
export type AssistantId = (typeof assistantIds)[number];

export type Assistant = NonNullable<ReturnType<typeof readAssistant>>;
export type VoiceLinks = Awaited<ReturnType<typeof VoiceLinksApi.load>>;

export type LinkId = AssistantId | "unrecorded";

function readAssistant({ id, available, linked, since }: JsonObject) {
  const known = read.oneOf(id, assistantIds);
  return (
    known && {
      id: known,
      /** The backend offers linking with it. */
      available: available === true,
      linked: linked === true,
      since: read.time(read.text(since)),
    }
  );
}

export const VoiceLinksApi = {
  key: ["voiceLinks"] as const,

  async load(backend: Pick<KestrinBackend, "get">) {
    const reply = read.objectOrFail(await backend.get("/api/voice"));
    const older = read.whole(reply["unrecorded"] ?? 0);
    // Counted as 0, it would hide a link that can still switch devices.
    if (older === undefined) throw new Error("The reply holds no count of links");
    return {
      assistants: read.records(read.objectsIn(reply, "assistants"), readAssistant),
      /** How many links are from before the backend recorded who made them. */
      unrecorded: older,
      /** What the assistants can switch. */
      devices: read.objectsIn(reply, "devices").map(({ id, name, online }) => ({
        id: read.asText(id) ?? "",
        name: read.asText(name) ?? "",
        online: online === true,
      })),
    };
  },

  unlink: (backend: Pick<KestrinBackend, "delete">, id: LinkId) => backend.delete(path`/api/voice/${id}`),
};
