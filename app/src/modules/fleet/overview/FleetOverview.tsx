/*
 * Puts the fleet's start page together: actions, filters, the list of tiles and, while selecting,
 * a bar for the chosen vehicles. `view` holds the filters and the selection, and the children
 * change it through its methods. The list is worked out anew on each render from the loaded
 * vehicles, the groups and `view`. The same `now` goes to the filter, the figures and the tiles,
 * so a vehicle counted as moving is also listed as such.
 */
import NoPlaceIcon from "~icons/material-symbols/location-off-outline-rounded";
import NoMatchIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState, useGridColumns } from "@/config/themes";
import { S } from "@/generated/S";
import { searchable } from "@/utils/searchable";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { Vehicle } from "../data/Vehicle";
import type { FleetViewProps } from "../useFleetView";
import { useVehicleSheet } from "../vehicle/useVehicleSheet";
import { statusOf } from "../vehicle/vehicleWording";
import { FleetActions } from "./FleetActions";
import { FleetFilters } from "./FleetFilters";
import { SelectionBar } from "./SelectionBar";
import { useGroups } from "./useGroups";
import { VehicleTile } from "./VehicleTile";

export const FleetOverview = ({ fleet, view, now }: FleetViewProps) => {
  const { groups, save, remove } = useGroups();
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  const vehicles = fleet.data?.vehicles;
  const openSheet = useVehicleSheet(view, vehicles ?? []);
  const { group, filter, search, selecting, selection } = view;

  // A vehicle has to pass all three tests. A group name that isn't in `groups` gives undefined
  // here, and so matches nothing. Both sides of the search go through `searchable`, so that they
  // are compared in the same form.
  const matches = (vehicle: Vehicle) =>
    (group === undefined || groups.get(group)?.includes(vehicle.id)) &&
    (filter === "all" || statusOf(vehicle, now) === filter) &&
    searchable(vehicle.name).includes(searchable(search));
  const shown = vehicles?.filter(matches) ?? [];

  // The page gets all vehicles as its data, not `shown`, so the subtitle keeps the full count
  // under a filter. It also keeps two cases apart: a fleet without vehicles, and filters that
  // match none of them.
  return (
    <KsPage
      wide
      title={S.flTitle}
      subtitle={(all) => S.flVehicles(all.length)}
      actions={<FleetActions view={view} hasMap={vehicles?.some(Vehicle.isPlaced) ?? false} />}
      top={<FleetFilters {...{ vehicles, view, now, groups }} onRemoveGroup={remove} />}
      load={{ ...fleet, data: vehicles }}
      empty={<KsEmptyState icon={NoPlaceIcon} title={S.flNoGpsShort} message={S.flNoGpsBody} />}
      fab={
        selecting &&
        selection.length > 0 && (
          <SelectionBar
            count={selection.length}
            onSave={() => void save(selection)}
            onMap={() => view.enterMap(selection)}
          />
        )
      }
    >
      {() =>
        shown.length === 0 ? (
          <KsEmptyState icon={NoMatchIcon} title={S.flNoMatch} />
        ) : (
          <EndlessList items={shown} columns={columns} gap={12} rowHeight={74} place="fleet">
            {(vehicle) => (
              <VehicleTile
                {...{ vehicle, now, selecting }}
                selected={selection.includes(vehicle.id)}
                onTap={() => (selecting ? view.toggleSelected(vehicle.id) : void openSheet(vehicle))}
                onLocate={() => view.enterMap([vehicle.id])}
              />
            )}
          </EndlessList>
        )
      }
    </KsPage>
  );
};
