import TreeIcon from "~icons/material-symbols/account-tree-outline-rounded";
import WebIcon from "~icons/material-symbols/open-in-new-rounded";
import NoMatchIcon from "~icons/material-symbols/search-off-rounded";
import { KsAppearIn, KsEmptyState, KsIconButton, KsSearchField } from "@/config/themes";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { Rehearsal } from "./Rehearsal";
import { SiteCard } from "./SiteCard";
import { siteHasAssets } from "./siteTree";
import styles from "./tree.module.css";
import { usePlaces } from "./usePlaces";

/** With more rows than this, only those in view are drawn. */
const mostRows = 60;
/**
 * With more devices than this, it would take too long to switch to the other kind of list at the first key of a search.
 */
const largeEstate = 1000;

/** The company's sites, their areas, and the machines and devices in those. */
export const PlacesPage = () => {
  const { places, sites, live, outlines, trees, query, setQuery, toggle } = usePlaces();
  const shown = trees.reduce((sum, { rows }) => sum + rows.length, 0);
  const devices = places?.devices.length ?? 0;
  // The kind of list doesn't change while people type.
  const isLong = devices > largeEstate || Math.max(shown, query ? devices : 0) > mostRows;
  return (
    <KsPage
      title={S.plTitle}
      subtitle={places ? S.plCount(places.sites.length, places.devices.length) : ""}
      actions={
        <KsIconButton
          icon={WebIcon}
          label={S.plOpenWeb}
          onClick={() => navigateTo(webAppLink("/rooms", S.plTitle))}
        />
      }
      wide={places && places.sites.length > 1}
      load={sites}
      failedTitle={S.plLoadFailed}
      why={S.tryAgain}
      empty={<KsEmptyState icon={TreeIcon} title={S.plEmpty} message={S.plEmptyBody} />}
    >
      {(all) => (
        <>
          {/* Says that the states are missing or old, so that no machine passes for running. */}
          {sites.error === undefined && all.some(siteHasAssets) && <Loaded small load={live} />}
          <KsSearchField instant placeholder={S.plSearch} initial={query} onSearch={setQuery} />
          {trees.length === 0 && <KsEmptyState icon={NoMatchIcon} title={S.dvNoMatches} />}
          <div className={styles.sites}>
            {trees.map((tree, index) => (
              <KsAppearIn key={tree.site.id} index={index}>
                <SiteCard tree={tree} isLong={isLong} live={live} search={query} onToggle={toggle} />
              </KsAppearIn>
            ))}
          </div>
          {devices > largeEstate && <Rehearsal outlines={outlines} />}
        </>
      )}
    </KsPage>
  );
};
