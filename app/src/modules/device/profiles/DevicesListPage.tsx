/*
 * Shows a searchable list of devices whose filter comes from the page's address. The selection and
 * the search text become one query, each page of results is turned into DeviceLite objects, and a
 * tap hands the device to useOpenDevice. While that looks for the right page, the tapped card
 * shows a spinner.
 */
import { useSearchParams } from "react-router";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import { Ks, KsIconChip, KsListTile, KsSpinner } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { EntitiesList } from "@/core/entity/EntitiesList";
import { EntitiesPage } from "@/core/entity/EntitiesPage";
import { useEntities } from "@/core/entity/useEntities";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { toDevice } from "@/utils/services/brand/lookUps";
import { NowPill } from "@/widgets/NowPill";
import { listQuery, selectionIn, type DeviceSelection } from "./deviceSelection";
import { useOpenDevice } from "./useOpenDevice";

/** The platform's devices, the newest first: all, or those of one type, or those that are active or not. */
export const DevicesListPage = () => {
  // Kept in the address rather than in state, so the cards of the profiles page can link straight
  // to a filtered list.
  const selection = selectionIn(useSearchParams()[0]);
  // The default serves only as a title. `selection` itself is passed on unchanged, because "all
  // devices" used as a type would match nothing sensible.
  const { deviceType = S.allDevices, active } = selection;
  return (
    <EntitiesPage title={deviceType} subtitle={active === undefined ? undefined : activeText(active)}>
      {(search) => <Devices selection={selection} search={search} />}
    </EntitiesPage>
  );
};

const activeText = (active: boolean) => (active ? S.active : S.inactive);

const Devices = ({ selection, search }: { selection: DeviceSelection; search: string | undefined }) => {
  const { client } = useServices();
  const { open, openingId } = useOpenDevice();
  // Starts with `devicesKey`, as the counts on the profile cards do, so one key prefix covers
  // both. `listQuery` describes page 0, and the loader gets the query for the page that is wanted.
  const devices = useEntities([...devicesKey, "by type"], listQuery(selection, search), async (query) => {
    const page = await client.getEntityQueryService().findEntityDataByQuery(query);
    // Only the rows are converted; the page's other members are kept for the paging.
    return { ...page, data: page.data.map(toDevice) };
  });
  // A search that is open but still without text counts as searching too, since only `undefined`
  // means that there is none.
  return (
    <EntitiesList
      entities={devices}
      searching={search !== undefined}
      noItemsFoundText={S.scNoDevices}
      onEntityTap={open}
    >
      {(device) => <DeviceCard device={device} isOpening={device.id === openingId} />}
    </EntitiesList>
  );
};

/**
 * At most one id is opening at a time, so a second tap moves the spinner to the other card.
 */
const DeviceCard = ({ device, isOpening }: { device: DeviceLite; isOpening: boolean }) => {
  const { name, type, active } = device;
  return (
    <KsListTile
      leading={<KsIconChip icon={ChipIcon} color={active ? Ks.palette.accent : "var(--ks-text-lo)"} />}
      title={name}
      subtitle={[DeviceLite.idIfDifferent(device), type].filter(Boolean).join(" · ")}
      trailing={
        isOpening ? (
          <KsSpinner size={20} />
        ) : (
          <NowPill label={activeText(active)} color={active ? Ks.palette.success : "var(--ks-text-lo)"} />
        )
      }
    />
  );
};
