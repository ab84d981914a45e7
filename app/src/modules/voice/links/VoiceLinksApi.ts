import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

const assistantIds = ["google", "alexa", "smartthings"] as const;
export type AssistantId = (typeof assistantIds)[number];

export interface Assistant {
  readonly id: AssistantId;
  /** The backend offers linking with it. */
  readonly available: boolean;
  readonly linked: boolean;
  readonly since: number | undefined;
}

export interface VoiceLinks {
  readonly assistants: readonly Assistant[];
  /** How many links are from before the backend recorded who made them. */
  readonly unrecorded: number;
  /** What the assistants can switch. */
  readonly devices: readonly { id: string; name: string; online: boolean }[];
}

export type LinkId = AssistantId | "unrecorded";

function readAssistant({ id, available, linked, since }: JsonObject): Assistant | undefined {
  const known = read.oneOf(id, assistantIds);
  return (
    known && {
      id: known,
      available: available === true,
      linked: linked === true,
      since: read.time(read.text(since)),
    }
  );
}

export const VoiceLinksApi = {
  key: ["voiceLinks"] as const,

  async load(backend: Pick<KestrinBackend, "get">): Promise<VoiceLinks> {
    const reply = read.objectOrFail(await backend.get("/api/voice"));
    const older = read.whole(reply["unrecorded"] ?? 0);
    // Taken for "none", it would hide a link that can still switch devices.
    if (older === undefined) throw new Error("The reply holds no count of links");
    return {
      assistants: read.records(read.objectsIn(reply, "assistants"), readAssistant),
      unrecorded: older,
      devices: read.objectsIn(reply, "devices").map(({ id, name, online }) => ({
        id: read.asText(id) ?? "",
        name: read.asText(name) ?? "",
        online: online === true,
      })),
    };
  },

  unlink: (backend: Pick<KestrinBackend, "delete">, id: LinkId) => backend.delete(path`/api/voice/${id}`),
};
