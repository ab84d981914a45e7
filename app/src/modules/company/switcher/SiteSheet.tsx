/*
 * Lists the sites that the user can work in and switches to the one that is tapped. A single
 * switching action serves the tiles and the way back, so all of them are disabled while it runs,
 * and the spinner appears on the one whose id is under way. The list is tied to the site in which
 * the sheet was opened, while the store's `here` follows the switch.
 */
import { useState } from "react";
import { useStore } from "zustand";
import CheckIcon from "~icons/material-symbols/check-rounded";
import BackIcon from "~icons/material-symbols/logout-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import {
  KsSheet,
  KsSkeletonList,
  KsSpinner,
  KsStack,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import type { Action } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { tick } from "@/platform/haptics";
import type { SiteChoice } from "@/utils/services/brand/sites";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "./SiteSheet.module.css";
import { OWN_SITE, useSiteChoices, useSiteSwitch } from "@/core/site/useSiteSwitch";

/**
 * `never` because the sheet has no answer to give: its effect is the switch itself.
 */
export const showSiteSheet = () => void openLayer<never>((layer) => <SiteSheet layer={layer} />);

function SiteSheet({ layer }: { layer: LayerHandle<never> }) {
  const here = useStore(useServices().site.here);
  // The list must not change while the sheet closes.
  const [openedIn] = useState(here?.id);
  // An undefined `openedIn` means that the user was in no other site at the start. The way back is
  // then left out, even if `here` gets set before the sheet has closed.
  const choices = useSiteChoices(openedIn);
  // Closes on arrival and not on the tap, so the spinner stays in view while the switch is under
  // way.
  const switching = useSiteSwitch({ onArrival: () => layer.close() });
  return (
    <KsSheet {...modalOf(layer)} title={S.stWorkIn} subtitle={S.stWorkInBody}>
      <KsStack gap={8}>
        <Loaded small load={choices} skeleton={<KsSkeletonList count={3} />}>
          {(sites) => sites.map((site) => <SiteTile key={site.id} site={site} switching={switching} />)}
        </Loaded>
        {openedIn !== undefined && here && (
          <button
            type="button"
            className={styles.back}
            disabled={switching.isBusy()}
            onClick={() => void switching.run(OWN_SITE)}
          >
            {switching.isBusy(OWN_SITE) ? <KsSpinner size={20} /> : <BackIcon />}
            {S.stBack}
          </button>
        )}
      </KsStack>
    </KsSheet>
  );
}

interface Tile {
  site: SiteChoice;
  /**
   * Runs with the id of the site to go to. `isBusy(id)` asks about that one switch, `isBusy()`
   * about any.
   */
  switching: Action<string>;
}

/**
 * The label replaces the tile's content for screen readers, which would otherwise read a bare
 * number after the name. The current site is marked and can't be tapped.
 */
const SiteTile = ({ site: { id, name, devices, current }, switching }: Tile) => (
  <button
    type="button"
    className={styles.tile}
    aria-label={`${name}, ${S.stDevices}: ${devices}`}
    aria-current={current}
    disabled={current || switching.isBusy()}
    onClick={() => {
      // Comes first, so that the tap is felt at once and not after the switch.
      tick();
      void switching.run(id);
    }}
  >
    {switching.isBusy(id) ? <KsSpinner size={20} /> : <CheckIcon className={styles.check} />}
    <bdi className={styles.name}>{name}</bdi>
    <span className={styles.count}>
      <DeviceIcon />
      {devices}
    </span>
  </button>
);
