import { pause, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";

export type RemoteKind = "ir" | "rf";

/** A slot for one code of a remote control. */
export interface Slot {
  readonly kind: RemoteKind;
  readonly id: number;
  readonly learned: boolean;
}

type Client = Pick<OrvantaClient, "getDeviceService">;

const pollEvery = 700;
const mostPolls = 18;

/** An invalid row fails the whole list: a learned slot that looks empty would be overwritten. */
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
  /** Here `status` is the progress, not a refusal. */
  const ask = async (cmd: "learn" | "poll" | "send" | "delete", { kind, id }: Slot) => {
    const free = cmd === "send" || cmd === "poll";
    const call = { method: "irrf", params: { kind, cmd, id }, refusedBy: null, free };
    return read.object(await callDevice(client, deviceId, call));
  };
  /** Throws, with the device's own message, if it answers anything else. */
  const expectStatus = async (status: string, reply: ReturnType<typeof ask>) => {
    const told = await reply;
    if (told["status"] !== status) throw new DeviceRefusal(told);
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

    order: (cmd: "send" | "delete", slot: Slot) => expectStatus("success", ask(cmd, slot)),

    /**
     * Lets the device listen for a remote control. Resolves to whether it received a code; throws if it doesn't listen.
     */
    async learn(slot: Slot, isWanted: () => boolean): Promise<boolean> {
      await expectStatus("pending", ask("learn", slot));
      for (let poll = 0; poll < mostPolls; poll++) {
        await pause(pollEvery);
        if (!isWanted()) break;
        // A single lost answer doesn't end the wait.
        const status = (await ask("poll", slot).catch(() => undefined))?.["status"];
        if (status === "success") return true;
        if (status === "timeout" || status === "idle") break;
      }
      return false;
    },
  };
};
