import { inTime } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { DeviceCapsStore } from "@/modules/device/DeviceCapsStore";
import { passedSince } from "@/utils/passedSince";
import { serverNow } from "@/utils/serverTime";
import type { KestrinNfcAction } from "./KestrinNfcAction";
import { NfcStep } from "./NfcStep";
import { isRaised } from "./readState";
import type { RunNeeds } from "./runAction";

const month = 30 * 24 * 3_600_000;

/**
 * Whether an action's output has been switched since the tag was tapped, by the phone's clock. That later change wins.
 * Flags have no history. Throws if the history can't be read.
 */
export const wasSwitchedSince = async (needs: RunNeeds, action: KestrinNfcAction, tappedAt: number) => {
  const step = NfcStep.of(action);
  if (step?.kind !== "output") return false;
  const id = action.deviceId.toLowerCase();
  const capabilities = (await DeviceCapsStore.instance(needs).load(id)) ?? DeviceCapabilities.standard;
  const key = DeviceCapabilities.outputKey(capabilities, step.number);
  const now = serverNow();
  const since = now - passedSince(tappedAt);
  const states = async (startTs: number, endTs: number, limit: number) => {
    const window = { startTs, endTs, limit };
    const asked = needs.client
      .getAttributeService()
      .getTimeseries({ entityType: "DEVICE", id }, [key], window);
    return (await inTime(asked, 8000)).map(({ value }) => isRaised(value));
  };
  const [before, after] = await Promise.all([states(since - month, since, 1), states(since, now, 1000)]);
  return new Set([...before, ...after]).size > 1;
};
