/*
 * Shows where the user works while `here` is set in the site store, and hides itself otherwise.
 * The name opens the sheet with the other sites, and the button beside it switches straight back
 * to the user's own.
 */
import { useState } from "react";
import { useStore } from "zustand";
import SiteIcon from "~icons/material-symbols/domain-rounded";
import { Ks, KsButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import frame from "@/widgets/shellBanner.module.css";
import styles from "./SiteBanner.module.css";
import { showSiteSheet } from "./SiteSheet";
import { OWN_SITE, useSiteSwitch } from "@/core/site/useSiteSwitch";

/** @public Above the page while the user works in another site. */
export const SiteBanner = () => {
  const here = useStore(useServices().site.here);
  // The name stays while the banner closes.
  const [name, setName] = useState("");
  // Setting state while rendering makes React render again before it shows anything, so no old
  // name flashes up. The comparison is needed to end this: once both names are equal, nothing is
  // set.
  if (here && here.name !== name) setName(here.name);
  const switching = useSiteSwitch();
  return (
    <aside className={`${frame.banner} ${styles.upper}`} hidden={!here} aria-label={S.stSite}>
      <div className={styles.bar}>
        <button type="button" className={styles.site} onClick={showSiteSheet}>
          <SiteIcon color={Ks.ink(Ks.palette.teal)} />
          <span>{S.stHere(name)}</span>
        </button>
        <KsButton look="text" onClick={() => void switching.run(OWN_SITE)}>
          {S.stLeave}
        </KsButton>
      </div>
    </aside>
  );
};
