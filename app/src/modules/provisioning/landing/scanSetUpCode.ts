import { scanCode } from "@/core/scanner/scanCode";
import { navigateTo } from "@/utils/appRouter";
import { hasPageBelow } from "@/utils/pageStack";
import { pathTo } from "@/utils/paths";
import { showClaimLabelSheet } from "../claim/ClaimLabelSheet";
import type { PanelClaim } from "../panelClaim";
import type { ClaimKeys } from "../SetUpRequest";
import { openSetUp } from "../setUpDevice";
import { readSetUpCode } from "./readSetUpCode";

const showNearby = () => navigateTo(pathTo("/provisioningLanding", { tab: "ble" }), { replace: true });

/**
 * Scans a code and does what it asks for. Resolves to a message if the code is of no use. The keys on a label are kept
 * until its device is added, because that may need the Wi-Fi first.
 */
export const scanSetUpCode = async (
  linkPanel: (claim: PanelClaim) => Promise<void>,
  keepKeys: (keys: ClaimKeys) => void,
): Promise<string | undefined> => {
  const scanned = await scanCode();
  if (!scanned) return undefined;
  const code = readSetUpCode(scanned.text);
  if (code.kind === "useless") return code.why;
  if (code.kind === "device") openSetUp({ request: code.request });
  else if (code.kind === "label") {
    keepKeys(code.label);
    const onSetUp = (keys: ClaimKeys) => {
      keepKeys(keys);
      showNearby();
    };
    // Returns to the page before, usually the list that now has the device.
    if ((await showClaimLabelSheet(code.label, { onSetUp })) && hasPageBelow()) history.back();
  } else await linkPanel(code.claim);
  return undefined;
};
