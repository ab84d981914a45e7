import { inTime, type OrvantaClient } from "@kestrin/client";
import { ClaimApi } from "@/modules/provisioning/claim/ClaimApi";
import type { PanelClaim } from "@/modules/provisioning/panelClaim";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { fetchDevices } from "@/utils/services/brand/lookUps";
import { answerWithin, sendDevicesToPanel } from "./sendDevicesToPanel";

/**
 * Claims a panel and sends it the devices of its site. Only the claim can fail, because the devices can be sent later.
 */
export const linkPanel = async (
  servers: { backend: KestrinBackend; client: OrvantaClient },
  claim: PanelClaim,
) => {
  await ClaimApi.claim(servers, { deviceName: claim.panel, deviceSecretKey: claim.code });
  const { client } = servers;
  let panel: DeviceLite | undefined;
  try {
    const found = await inTime(fetchDevices(client, { search: claim.panel }), answerWithin);
    // Not by its label, which anybody can give to any device: the panel found here gets every pairing token.
    panel = found.find(({ code }) => code === claim.panel);
    return { panel, sent: panel ? (await sendDevicesToPanel(client, panel.id)).sent : 0 };
  } catch (error) {
    console.warn("panel: linked, devices not sent yet:", error instanceof Error ? error.message : error);
    return { panel, sent: 0 };
  }
};
