/*
 * Lists the types of device as cards, with one for all devices in front. The profiles are loaded
 * page by page, while each card loads its own counts under `countsKey`. That is why a refresh of
 * the list has to invalidate those counts as well.
 */
import type { PageLink } from "@kestrin/client";
import { useQueryClient } from "@tanstack/react-query";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsAppBar, KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { EntitiesList } from "@/core/entity/EntitiesList";
import { useEntities } from "@/core/entity/useEntities";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { countsKey, ProfileCard, type Profile } from "./ProfileCard";

const byName: PageLink = { pageSize: 20, page: 0, sortOrder: { property: "name", direction: "ASC" } };
/**
 * Has no `deviceType`, which makes its card count and open devices of every type. The id only
 * tells it apart from real profiles.
 */
const everyType: Profile = { id: "all" };

export const DevicesPage = () => {
  const { client } = useServices();
  const queries = useQueryClient();
  const profiles = useEntities(["device profiles"], byName, async (link) => {
    const page = await client.getDeviceProfileService().getDeviceProfileInfos(link);
    const types = page.data.map(({ id, name, image }): Profile => ({ id: id.id, deviceType: name, image }));
    // Added to the first page alone, or the card would return with every further page. A full
    // first page of 20 profiles thus gives 21 cards.
    return { ...page, data: link.page === 0 ? [everyType, ...types] : types };
  });
  // Names no type, so the search covers all devices.
  const search = () => navigateTo(pathTo("/devices/deviceList", { search: true }));
  return (
    <>
      <KsAppBar
        title={S.devices(2)}
        actions={<KsIconButton icon={SearchIcon} label={S.search} onClick={search} />}
      />
      <main>
        <EntitiesList
          entities={profiles}
          ratio={0.78}
          noItemsFoundText={S.scNoDevices}
          onRefresh={() => queries.invalidateQueries({ queryKey: countsKey })}
        >
          {(profile) => <ProfileCard profile={profile} />}
        </EntitiesList>
      </main>
    </>
  );
};
