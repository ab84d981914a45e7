import FlowIcon from "~icons/material-symbols/account-tree-outline-rounded";
import OpenIcon from "~icons/material-symbols/open-in-new-rounded";
import { KsEmptyState, KsSheet, modalOf, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";
import { withQuery } from "@/utils/requests";
import type { Automation } from "./Automation";

export const openInStudio = ({ id, name }: Automation) =>
  navigateTo(webAppLink(withQuery("/automation/studio", { id }), name));

/** Stands in place of the editor for a flow. */
export const StudioNote = ({ onOpen }: { onOpen: () => void }) => (
  <KsEmptyState
    icon={FlowIcon}
    title={S.auFlowTitle}
    message={S.auFlowBody}
    actionLabel={S.auOpenStudio}
    actionIcon={OpenIcon}
    onAction={onOpen}
  />
);

export const showFlowNote = async (automation: Automation) => {
  const opens = await openLayer<boolean>((layer) => (
    <KsSheet {...modalOf(layer)} label={S.auFlowTitle}>
      <StudioNote onOpen={() => layer.close(true)} />
    </KsSheet>
  ));
  if (opens) openInStudio(automation);
};
