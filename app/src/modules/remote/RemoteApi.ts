import type { OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice } from "@/utils/services/device/callDevice";

export type RemoteKind = "ir" | "rf";

/** A place for one code of a remote. */
export interface Slot {
  readonly kind: RemoteKind;
  readonly id: number;
  readonly learned: boolean;
}

type Client = Pick<OrvantaClient, "getDeviceService">;

const pollEvery = 700;
const mostPolls = 18;

/** An odd row fails them all: a learned slot that passed for an empty one would be learned over. */
export const readSlots = (reply: unknown, kind: RemoteKind): Slot[] => {
  const { rows } = read.object(reply);
  if (!Array.isArray(rows)) throw new Error("The reply has no slots");
  return read.records(rows, ({ id, state, protocol }) => {
    if (id == null) return undefined;
    if (![id, state ?? 0, protocol ?? 0].every(Number.isFinite)) throw new Error("A slot can't be read");
    return { kind, id: read.whole(id) ?? 0, learned: Boolean(read.whole(state)) };
  });
};

export const remoteOf = (client: Client, deviceId: string) => {
  /** The `status` of the reply, which is no refusal here but how far it has come. Undefined without one. */
  const ask = async (cmd: "learn" | "poll" | "send" | "delete", { kind, id }: Slot) => {
    const call = { method: "irrf", params: { kind, cmd, id }, refusedBy: null };
    const reply = await callDevice(client, deviceId, call).catch(() => undefined);
    return read.text(read.object(reply)["status"]);
  };

  return {
    slots: async (kind: RemoteKind) =>
      readSlots(
        await callDevice(client, deviceId, {
          method: "getConfig",
          params: { section: kind },
          refusedBy: "settings",
        }),
        kind,
      ),

    async order(cmd: "send" | "delete", slot: Slot) {
      if ((await ask(cmd, slot)) !== "success") throw new Error(`The device did not ${cmd} the code`);
    },

    /** Has the device listen for a remote, and tells whether it heard one. Fails when it doesn't listen. */
    async learn(slot: Slot, isWanted: () => boolean): Promise<boolean> {
      if ((await ask("learn", slot)) !== "pending") throw new Error("The device does not listen");
      for (let poll = 0; poll < mostPolls; poll++) {
        await new Promise((resolve) => setTimeout(resolve, pollEvery));
        if (!isWanted()) break;
        const status = await ask("poll", slot);
        if (status === "success") return true;
        if (status === "timeout" || status === "idle") break;
      }
      return false;
    },
  };
};
