import type { Services } from "@/core/context/services";
import { viewerNow, whoMayControl } from "@/core/navigation/access";
import { LanControlService } from "@/modules/device/lan/LanControlService";
import { fetchDevices } from "@/utils/services/brand/lookUps";

type Needs = Parameters<typeof LanControlService.instance>[0] &
  Pick<Services, "channelNames" | "client" | "entitlements" | "login">;

/**
 * For devices that people have just chosen or added: the cloud may become unreachable before the next regular run.
 * Never fails.
 */
export const learnNow = async (needs: Needs, devices: readonly (readonly [id: string, name: string])[]) => {
  if (!whoMayControl(viewerNow(needs)) || devices.length === 0) return;
  const { stay } = needs.client;
  const lan = LanControlService.instance(needs);
  await lan.learnMany(devices, { anew: true });
  const learned = lan.devices.map(([id]) => id);
  await needs.channelNames.keep(learned, stay).catch(() => undefined);
};

/** @public The same for a device that was claimed, of which only its code is known. */
export const learnClaimed = async (needs: Needs, code: string) => {
  const found = await fetchDevices(needs.client, { pageSize: 10, search: code }).catch(() => []);
  await learnNow(
    needs,
    found.filter((device) => device.code === code).map(({ id, name }) => [id, name]),
  );
};
