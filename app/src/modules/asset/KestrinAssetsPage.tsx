/*
 * Lists the assets as a grid of cards, each with an icon guessed from the asset's type. `useLoad`
 * supplies the assets and `NamedListPage` gets them with the texts for the count, search and empty
 * states. Tapping a card opens the details route with that asset's id.
 */
import BuildingIcon from "~icons/material-symbols/apartment-rounded";
import CategoryIcon from "~icons/material-symbols/category-outline-rounded";
import CarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import RoomIcon from "~icons/material-symbols/meeting-room-outline-rounded";
import { KsCard, KsIconChip, useGridColumns } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { NamedListPage } from "@/core/entity/NamedListPage";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { fetchAssets } from "@/utils/services/brand/lookUps";
import styles from "./KestrinAssetsPage.module.css";

/** The first that fits an asset's type wins. */
const icons = [
  [/build|home|house/i, BuildingIcon],
  [/room|floor/i, RoomIcon],
  [/zone|area/i, MapIcon],
  [/vehicle|fleet/i, CarIcon],
] as const;

/**
 * Words match anywhere in the type and in any case, so order matters: "House floor" gets the
 * building icon although "floor" fits the next row. A type that is missing or fits nothing gets
 * the category icon. The patterns have no g flag, so `test` keeps no position between calls.
 */
const assetIcon = (type = "") => icons.find(([words]) => words.test(type))?.[1] ?? CategoryIcon;

export const KestrinAssetsPage = () => {
  const assets = useLoad({ key: ["assets", "names"], load: ({ client }) => fetchAssets(client) });
  const columns = useGridColumns();
  return (
    <NamedListPage
      title={S.assets}
      load={assets}
      countText={S.asCount}
      searchHint={S.rstSearchAssets}
      emptyIcon={CategoryIcon}
      emptyTitle={S.asNone}
      emptyMessage={S.chbAssetsSub}
      columns={columns}
    >
      {({ id, name, type }) => (
        <KsCard onTap={() => navigateTo(pathTo("/assets/asset/:id", { id }))}>
          <span className={styles.tile}>
            <KsIconChip icon={assetIcon(type)} size={44} />
            <strong className={styles.name}>
              <bdi>{name}</bdi>
            </strong>
            <span className={styles.type}>
              <bdi>{type || S.asset}</bdi>
            </span>
          </span>
        </KsCard>
      )}
    </NamedListPage>
  );
};
