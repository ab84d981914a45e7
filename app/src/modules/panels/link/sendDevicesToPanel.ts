import { inTime, type DeviceInfo, type OrvantaClient } from "@kestrin/client";
import { allPages } from "@/utils/allPages";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { fetchAttribute } from "@/utils/services/device/fetchAttribute";
import { serverNow } from "@/utils/serverTime";
import { members } from "../rpc/readers";
import { fetchDevicesWithPairing, isPanelInfo, type DescribedDevice } from "./panelDevices";

export class PanelSiteUnknown extends Error {
  override name = "PanelSiteUnknown";
}

/** A limit for each step, because a dialog that can't be closed waits for them. */
export const answerWithin = 30_000;

/** The platform's id for "no customer". */
const nobody = "13814000-1dd2-11b2-8080-808080808080";

const siteOf = ({ customerId }: DeviceInfo) => (customerId?.id === nobody ? undefined : customerId?.id);

/** The ids of the devices at the panel's site. For a panel without a site, those without one. */
const sameSiteAs = async (client: OrvantaClient, panelId: string) => {
  const service = client.getDeviceService();
  const panel = await service.getDeviceInfo(panelId);
  if (!panel) throw new Error("The platform has no such device");
  const site = siteOf(panel);
  const load = (page: number) => {
    const link = { pageSize: 100, page, sortOrder: { property: "createdTime", direction: "ASC" } } as const;
    return site === undefined
      ? service.getTenantDeviceInfos(link)
      : service.getCustomerDeviceInfos(site, link);
  };
  const devices = await allPages(load, ({ id }) => id?.id);
  return new Set(devices.filter((device) => siteOf(device) === site).map(({ id }) => id?.id));
};

export const pairOf = (value: unknown) => {
  const { ip, token: secret, enabled } = members(value);
  const [host, token] = [read.asText(ip), read.asText(secret)];
  const isEnabled = enabled != null && enabled !== 0 && enabled !== false;
  return host && token && isEnabled ? { host, token } : undefined;
};

/** What is sent to a panel, and how many devices are left out for which reason. Panels are never sent to each other. */
export const panelSetupFrom = (
  all: readonly DescribedDevice[],
  panelId: string,
  sameSite: ReadonlySet<string | undefined>,
) => {
  const others = all.filter(({ id, info }) => id !== panelId && !isPanelInfo(info));
  const near = others.filter(({ id }) => sameSite.has(id));
  const devices = near.flatMap(({ name, pairing }) => {
    const pair = pairOf(pairing);
    return pair ? { name, ...pair } : [];
  });
  return { devices, notReady: near.length - devices.length, otherSites: others.length - near.length };
};

export type Handover = Awaited<ReturnType<typeof sendDevicesToPanel>>;

/** Sends a panel the devices of its site. With `alsoLive`, a panel that is online also hears of each at once. */
export const sendDevicesToPanel = async (client: OrvantaClient, panelId: string, alsoLive = true) => {
  const sameSite = await inTime(sameSiteAs(client, panelId), answerWithin).catch((cause: unknown) => {
    throw new PanelSiteUnknown("The panel's site could not be read", { cause });
  });
  const all = await inTime(fetchDevicesWithPairing(client), answerWithin).catch((cause: unknown) => {
    // Wrapped, because the original failure may mean "perhaps carried out", but nothing has been sent yet.
    throw new Error("The devices could not be read", { cause });
  });
  const { devices, ...leftOut } = panelSetupFrom(all, panelId, sameSite);
  const setup = { panel_setup: { ver: 1, ts: serverNow(), devices } };
  const saving = client.getAttributeService().saveDeviceAttributes(panelId, setup);
  // The platform doesn't say why it failed, and perhaps only the answer was lost.
  const isSaved = async () =>
    sameJson(await fetchAttribute(client, panelId, "panel_setup"), setup.panel_setup);
  if (!(await inTime(saving, answerWithin)) && !(await isSaved()))
    throw new Error("The panel's set-up was not saved");

  try {
    for (const params of alsoLive ? devices : []) {
      const call = { method: "addDevice", params, timeout: 5000 };
      await inTime(client.getDeviceService().handleOneWayDeviceRPCRequest(panelId, call), answerWithin);
    }
  } catch {
    // The panel reads the rest from the attribute.
  }
  return { ...leftOut, sent: devices.length };
};
