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

/** For `useAction`: what people do is a command to a gateway. */
export const toGateway = <Input>(gateway: ZbGateway, commandFor: (input: Input) => ZbCommand) => ({
  command: (input: Input) => gateway.order(commandFor(input)),
  run: (input: Input) => gateway.send(commandFor(input)),
  failed: whyNotSent,
  // A sheet may be closed, and the status read, before the gateway has acted.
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
