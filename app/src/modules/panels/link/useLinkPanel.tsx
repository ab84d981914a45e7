/*
 * Links a scanned panel behind a busy dialog, then reports the outcome and opens the console. The
 * returned function starts the linking, waits for the dialog to close, and only then looks at the
 * result.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { KsDialog, KsLinearProgress, modalOf, openLayer, showSnack, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { S } from "@/generated/S";
import type { PanelClaim } from "@/modules/provisioning/panelClaim";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { openConsole } from "../console/openConsole";
import { linkPanel } from "./linkPanel";

const Linking = ({ layer, until }: { layer: LayerHandle<void>; until: Promise<unknown> }) => {
  const { close } = layer;
  // Closes only when `until` is fulfilled. A promise that rejects would leave the busy dialog
  // open.
  useEffect(() => void until.then(() => close()), [until, close]);
  return (
    <KsDialog {...modalOf(layer, { busy: true })} title={S.pnLinking}>
      <KsLinearProgress label={S.pnLinking} />
    </KsDialog>
  );
};

/** @public Links the panel whose code was scanned, reports the outcome and opens its console. Never fails. */
export const useLinkPanel = () => {
  const services = useServices();
  const queries = useQueryClient();
  return async (claim: PanelClaim): Promise<void> => {
    const linking = linkPanel(services, claim);
    // Fulfilled even when the linking fails, so the dialog closes either way. It also handles a
    // rejection that comes while the dialog is still open.
    const over = Promise.allSettled([linking]);
    await openLayer<void>((layer) => <Linking layer={layer} until={over} />);
    try {
      // A sent count of 0 may also mean that sending failed after the claim. The panel is
      // undefined when it couldn't be looked up.
      const { panel, sent } = await linking;
      showSnack(sent === 0 ? S.pnLinked : S.pnLinkedSent(sent));
      if (panel) openConsole(panel);
    } catch (error) {
      const why = (cause: unknown) => `${S.pnLinkFailed}: ${whyNotDone(cause, S.tryAgain)}`;
      // If the claim may have been carried out after all, the message speaks of a missing answer,
      // not of a failure.
      showSnack(mayBeDone(error) ? S.cmNoAnswer(claim.panel) : sayWhy(error, why));
    }
    // Runs after a failure too, since the claim may still have changed the devices.
    void queries.invalidateQueries({ queryKey: devicesKey });
  };
};
