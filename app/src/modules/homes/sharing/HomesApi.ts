import { timeout } from "@kestrin/client";
import { setCall } from "@/modules/device/setCommand";
import { passedSince } from "@/utils/passedSince";
import * as read from "@/utils/read";
import * as strictly from "@/utils/readStrictly";
import { path, withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { outputChannels, readHome, readSharedHome, type SharedDevice } from "./Home";

export const homeKeys = {
  all: ["homes"],
  owned: ["homes", "owned"],
  shared: ["homes", "shared"],
  /** The states of a device in every home that shares it. */
  states: (deviceId: string) => ["homes", "state", deviceId],
  state: (homeId: string, deviceId: string) => ["homes", "state", deviceId, homeId],
} as const;

export interface HomeDraft {
  readonly name: string;
  readonly icon: string | null;
  readonly deviceIds: readonly string[];
}

export type Invitation = { readonly email: string } & (
  | { readonly role: "MEMBER" }
  | { readonly role: "GUEST"; readonly expiresDays: number }
);

const bodyOf = (draft: HomeDraft) => ({ ...draft, name: draft.name.trim() });

/** Milliseconds. For a silent device the server waits longer. */
const atOnce = 3000;

const membersOf = async (reply: Promise<unknown>) => read.objectOrNone(await reply);

export const HomesApi = {
  owned: async (backend: KestrinBackend) =>
    strictly.objects(read.listIn(await backend.get("/api/homes"), "owned")).map(readHome),

  shared: async (backend: KestrinBackend) =>
    strictly
      .objects(read.listIn(await backend.get("/api/homes/shared/devices"), "homes"))
      .map(readSharedHome),

  async outputs(backend: KestrinBackend, homeId: string, deviceId: string) {
    const { data } = await membersOf(backend.get(withQuery(path`/api/homes/${homeId}/state`, { deviceId })));
    // Null if the device has reported nothing yet.
    return outputChannels(read.objectOrNone(data));
  },

  /**
   * Throws unless the device was switched. The reply doesn't say why it wasn't, but a refusal comes at once. After a
   * longer wait the device may not have heard an "off", so that throws a timeout and is sent again.
   */
  async control(backend: KestrinBackend, homeId: string, device: SharedDevice, channel: number, on: boolean) {
    const command = { deviceId: device.id, ...setCall("output", channel, on, device.capabilities) };
    const sentAt = Date.now();
    const { ok } = await membersOf(backend.post(path`/api/homes/${homeId}/control`, command, "free"));
    if (ok !== true)
      throw on || passedSince(sentAt) < atOnce ? new Error("The device was not switched") : timeout();
  },

  create: (backend: KestrinBackend, draft: HomeDraft) => backend.post("/api/homes", bodyOf(draft)),

  update: (backend: KestrinBackend, homeId: string, draft: HomeDraft) =>
    backend.put(path`/api/homes/${homeId}`, bodyOf(draft)),

  delete: (backend: KestrinBackend, homeId: string) => backend.delete(path`/api/homes/${homeId}`),

  /** Returns the invite code, or an empty text if the backend names none. */
  async invite(backend: KestrinBackend, homeId: string, invitation: Invitation) {
    const { inviteCode } = await membersOf(backend.post(path`/api/homes/${homeId}/invite`, invitation));
    return read.asText(inviteCode) ?? "";
  },

  /** Returns the name of the home that was joined. */
  async accept(backend: KestrinBackend, code: string) {
    const { home } = await membersOf(backend.post("/api/homes/accept", { code: code.trim().toUpperCase() }));
    return read.asText(read.objectOrNone(home)["name"]);
  },

  /** Used by the owner to remove somebody, and by members to leave. */
  removeMember: (backend: KestrinBackend, homeId: string, memberId: string) =>
    backend.delete(path`/api/homes/${homeId}/members/${memberId}`),
};
