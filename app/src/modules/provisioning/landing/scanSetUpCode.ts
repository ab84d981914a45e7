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
 * Lets people scan a code and does what it asks for. Gives the sentence for a code that is of no use. What a label says is
 * kept until its device is added: that may have to get onto the Wi-Fi first.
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
    // Back to where they wanted it, most often the list that now has it.
    if ((await showClaimLabelSheet(code.label, { onSetUp })) && hasPageBelow()) history.back();
  } else await linkPanel(code.claim);
  return undefined;
};
