import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { SetUpOutcome, SetUpRequest, Transport } from "./SetUpRequest";

export interface Handover {
  readonly request: SetUpRequest;
  /** Called with the outcome. The set-up then returns to the page where it was started. */
  readonly onEnd?: (outcome: SetUpOutcome) => void;
}

/** Passes the PIN and the claim code in memory, because an address ends up in the history and in logs. */
let handedOver: Handover | undefined;

const pages = { ble: "/espBleProvisioning", softap: "/espSoftApProvisioning" } as const;

export const openSetUp = (handover: Handover): void => {
  handedOver?.onEnd?.("left");
  handedOver = handover;
  navigateTo(pathTo(pages[handover.request.transport], { name: handover.request.name }));
};

/** For a dashboard's action: opens the set-up of a device. Resolves to the outcome once people have left it. @public */
export const setUpDevice = (
  request: Pick<SetUpRequest, "transport" | "name"> & Partial<SetUpRequest>,
): Promise<SetUpOutcome> => {
  const { pop = "", deviceName = "", deviceSecretKey = "" } = request;
  return new Promise((onEnd) =>
    openSetUp({ request: { ...request, pop, deviceName, deviceSecretKey }, onEnd }),
  );
};

/** The request of a set-up page. After a reload, or from a link, only the address is left. */
export const handoverFor = (transport: Transport, query: URLSearchParams): Handover => {
  const said = (key: string) => query.get(key) ?? "";
  const name = said("name");
  if (handedOver?.request.transport === transport && handedOver.request.name === name) return handedOver;
  const keys = { deviceName: said("deviceName"), deviceSecretKey: said("deviceSecretKey") };
  return { request: { transport, name, pop: said("pop"), ...keys } };
};

export const endHandover = (handover: Handover, outcome: SetUpOutcome): void => {
  if (handedOver === handover) handedOver = undefined;
  handover.onEnd?.(outcome);
};
