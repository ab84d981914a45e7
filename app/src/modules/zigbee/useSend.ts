import { useAction } from "@/core/data/useAction";
import type { ZbCommand } from "./ZbCommand";
import type { ZbGateway } from "./ZbGateway";
import { whyNotSent } from "./zigbeeWording";

export interface Sending {
  /** Shown after the reply. */
  readonly done?: string | undefined;
  /** Asked before sending. */
  readonly confirm?: (() => Promise<boolean>) | undefined;
}

/** For `useAction`: sends a command to a gateway. */
export const toGateway = <Input>(gateway: ZbGateway, commandFor: (input: Input) => ZbCommand) => ({
  command: (input: Input) => gateway.order(commandFor(input)),
  run: (input: Input) => gateway.send(commandFor(input)),
  failed: whyNotSent,
  // Loaded again, because a sheet may have closed, and the status been read, before the gateway has acted.
  reloads: [gateway.key],
});

export const useSend = (gateway: ZbGateway) => {
  const action = useAction<Sending & { command: ZbCommand }>({
    ...toGateway(gateway, ({ command }) => command),
    idOf: ({ command }) => JSON.stringify(command),
    confirm: async ({ confirm }) => confirm?.() ?? true,
    done: (_, { done }) => done,
  });
  return {
    send: (command: ZbCommand, sending?: Sending) => action.run({ command, ...sending }),
    isSending: (command: ZbCommand) => action.isBusy(JSON.stringify(command)),
  };
};
