import { useAction } from "@/core/data/useAction";
import type { ZbCommand } from "./ZbCommand";
import type { ZbGateway } from "./ZbGateway";
import { whyNotSent } from "./zigbeeWording";

export interface Sending {
  /** Said after the reply. */
  readonly done?: string | undefined;
  /** Asked first. */
  readonly confirm?: (() => Promise<boolean>) | undefined;
}

/** Sends commands and tells their failure. Only the very same command waits, so "Stop" never does for "Open". */
export const useSend = (gateway: ZbGateway) => {
  const action = useAction<Sending & { command: ZbCommand }>({
    run: ({ command }) => gateway.send(command),
    idOf: ({ command }) => JSON.stringify(command),
    confirm: async ({ confirm }) => confirm?.() ?? true,
    done: (_, { done }) => done,
    failed: whyNotSent,
    // A sheet may be closed, and the status read, before the gateway has acted.
    reloads: [gateway.key],
  });
  return {
    send: (command: ZbCommand, sending?: Sending) => action.run({ command, ...sending }),
    isSending: (command: ZbCommand) => action.isBusy(JSON.stringify(command)),
  };
};
