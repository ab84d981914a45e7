/*
 * Lists the panels and lets a viewer with control rights link another by scanning its code. The
 * button in the header and the one in the empty state start the same scan, which goes through
 * parsePanelClaim to linkPanel.
 */
import ScanIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import PanelIcon from "~icons/material-symbols/tablet-outline-rounded";
import { KsEmptyState, KsIconButton, showSnack } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { scanCode } from "@/core/scanner/scanCode";
import { S } from "@/generated/S";
import { parsePanelClaim } from "@/modules/provisioning/panelClaim";
import { CardGrid } from "@/widgets/cards/Cards";
import { fetchDevicesById } from "@/utils/services/brand/lookUps";
import { KsPage } from "@/widgets/page/KsPage";
import { findPanels } from "../link/panelDevices";
import { useLinkPanel } from "../link/useLinkPanel";
import { panelKeys } from "../rpc/panelKeys";
import { PanelCard } from "./PanelCard";

export const KestrinPanelsPage = () => {
  const panels = useLoad({
    key: panelKeys.list,
    load: ({ client }) => findPanels(client),
    // Fetches the known panels by id, without searching all devices again. A renewal alone
    // therefore doesn't discover a new panel.
    renew: (known, { client }) =>
      fetchDevicesById(
        client,
        known.map(({ id }) => id),
      ),
  });
  const linkPanel = useLinkPanel();
  const mayControl = whoMayControl(useViewer());

  const scan = async () => {
    const scanned = await scanCode();
    // A scan without a result or text ends without a message.
    if (!scanned?.text) return;
    const claim = parsePanelClaim(scanned.text);
    // No catch is needed, because linkPanel reports its own failures. A code that is not a panel's
    // gets the text of the empty state, shown for 8 seconds.
    if (claim) await linkPanel(claim);
    else showSnack(S.pnNoneBody, { duration: 8000 });
  };

  return (
    <KsPage
      wide
      title={S.pcPanels}
      subtitle={S.pnSubtitle}
      actions={mayControl && <KsIconButton icon={ScanIcon} label={S.pnScan} onClick={() => void scan()} />}
      load={panels}
      failedTitle={S.pcCantOpen}
      empty={
        <KsEmptyState
          icon={PanelIcon}
          title={S.pnNone}
          message={S.pnNoneBody}
          actionLabel={S.pnScan}
          actionIcon={ScanIcon}
          onAction={mayControl ? () => void scan() : undefined}
        />
      }
    >
      {(found) => <CardGrid items={found}>{(panel) => <PanelCard panel={panel} />}</CardGrid>}
    </KsPage>
  );
};
