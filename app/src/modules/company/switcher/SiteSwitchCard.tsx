import { useStore } from "zustand";
import SiteIcon from "~icons/material-symbols/domain-rounded";
import UnfoldIcon from "~icons/material-symbols/unfold-more-rounded";
import { Ks, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { showSiteSheet } from "./SiteSheet";
import { useSiteChoices } from "@/core/site/useSiteSwitch";

/** @public Names the site that the user works in, and leads to the others. A row for a KsGroup. */
export const SiteSwitchCard = () => {
  const here = useStore(useServices().site.here);
  const sites = useSiteChoices(here?.id).data ?? [];
  // People with one site have nothing to choose.
  if (!here && sites.length < 2) return null;
  return (
    <KsRow
      title={here?.name ?? sites.find(({ current }) => current)?.name ?? S.stSite}
      subtitle={S.stSite}
      icon={SiteIcon}
      tint={here ? Ks.palette.teal : Ks.palette.accent}
      trailing={<UnfoldIcon color="var(--ks-text-lo)" pointerEvents="none" />}
      onTap={showSiteSheet}
    />
  );
};
