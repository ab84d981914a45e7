/*
 * Draws one panel as a card in a list. A tap on the card opens the panel's console, and a viewer
 * who may control also gets a button that hands devices over to the panel. That button runs a
 * single action, whose result or error is turned into a sentence here and shown in a snackbar.
 */
import SendIcon from "~icons/material-symbols/cloud-upload-outline-rounded";
import PanelIcon from "~icons/material-symbols/tablet-outline-rounded";
import { Ks, KsButton, showSnack } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { thing } from "@/utils/services/device/thing";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { OnlinePill } from "@/widgets/NowPill";
import { openConsole } from "../console/openConsole";
import { PanelSiteUnknown, sendDevicesToPanel, type Handover } from "../link/sendDevicesToPanel";

/**
 * The sent line appears even for zero, the other two when their count is above zero. With 3 sent,
 * 0 not ready and 2 at other sites, the middle entry is false and is filtered out, which leaves
 * two lines.
 */
const sentText = ({ sent, notReady, otherSites }: Handover) =>
  [S.pnSent(sent), notReady > 0 && S.pnNotReady(notReady), otherSites > 0 && S.pnOtherSites(otherSites)]
    .filter(Boolean)
    .join("\n");

/**
 * An unknown site has a complete sentence of its own; other errors get the general failure text
 * followed by their reason.
 */
const notSentText = (error: unknown) =>
  error instanceof PanelSiteUnknown ? S.pnSiteUnknown : `${S.pnSendFailed}: ${whyNotDone(error, S.tryAgain)}`;

export const PanelCard = ({ panel }: { panel: DeviceLite }) => {
  const { id, name, active } = panel;
  const mayControl = whoMayControl(useViewer());
  const send = useAction({
    command: () => ({ to: thing(id, "setup"), stops: false, name }),
    run: (_, { client }) => sendDevicesToPanel(client, id, active),
    done: sentText,
    failed: notSentText,
    // The sentence can be three lines long, so it stays for ten seconds.
    tell: (_, sentence) => void showSnack(sentence, { duration: 10_000 }),
  });
  return (
    <ItemCard
      icon={PanelIcon}
      color={active ? Ks.palette.accent : "var(--ks-text-lo)"}
      title={name}
      line={DeviceLite.idIfDifferent(panel)}
      opens
      tapLabel={S.pnOpen(name)}
      onTap={() => openConsole(panel)}
      trailing={<OnlinePill online={active} />}
    >
      {mayControl && (
        <KsButton look="outlined" icon={SendIcon} busy={send.isBusy()} onClick={() => void send.run()}>
          {send.isBusy() ? S.pnSending : S.pnSend}
        </KsButton>
      )}
    </ItemCard>
  );
};
