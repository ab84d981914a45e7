import type { Ground } from "../../ground";
import { zigbeeGateway } from "./gateway";

/** The packing line's controller carries a Zigbee radio. */
export function zigbeeArea({ devices, clock }: Ground) {
  devices.named("KC8-1001")?.fit(() => zigbeeGateway(clock));
  return {};
}
