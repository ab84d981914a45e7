/*
 * Shows the controls that narrow the fleet list: four figures that double as status filters, a
 * search field and a row of saved groups. Each one reports its choice through `view.narrow`, and
 * `FleetOverview` combines them when it filters. The group row appears once there is a group.
 */
import { Ks, KsChip, KsChipRow, KsFigure, KsFigures, KsSearchField } from "@/config/themes";
import { S } from "@/generated/S";
import type { Vehicle } from "../data/Vehicle";
import type { FleetView } from "../useFleetView";
import { statusLabel, statusOf } from "../vehicle/vehicleWording";
import type { Groups } from "./groups";

interface Props {
  /**
   * Undefined until the vehicles are loaded; the figures then get no value, rather than a
   * misleading 0.
   */
  vehicles: readonly Vehicle[] | undefined;
  view: FleetView;
  now: number;
  groups: Groups;
  onRemoveGroup: (name: string) => unknown;
}

/**
 * `as const` keeps the literal types: once "all" is ruled out, what remains is a status that
 * `statusLabel` accepts.
 */
const figures = [
  { filter: "all", color: Ks.palette.accent },
  { filter: "moving", color: Ks.palette.success },
  { filter: "parked", color: Ks.palette.warning },
  { filter: "offline", color: Ks.palette.danger },
] as const;

/** The key figures count all vehicles, whatever the list is narrowed to. */
export const FleetFilters = ({ vehicles, view, now, groups, onRemoveGroup }: Props) => {
  // The group filter has to go along with the chosen group. If it stayed, `FleetOverview` would
  // look up a name that no longer exists, match no vehicle and show an empty list with no chip to
  // explain it.
  const remove = (name: string) => {
    if (name === view.group) view.narrow({ group: undefined });
    onRemoveGroup(name);
  };
  return (
    <>
      <KsFigures columns={4}>
        {figures.map(({ filter, color }) => (
          <KsFigure
            key={filter}
            label={filter === "all" ? S.flTotal : statusLabel(filter)}
            value={
              vehicles?.filter((vehicle) => filter === "all" || statusOf(vehicle, now) === filter).length
            }
            color={color}
            selected={filter === view.filter}
            onTap={() => view.narrow({ filter })}
          />
        ))}
      </KsFigures>
      <KsSearchField
        instant
        placeholder={S.flSearch}
        initial={view.search}
        onSearch={(search) => view.narrow({ search })}
      />
      {groups.size > 0 && (
        <KsChipRow label={S.flGroupName} chosen={view.group}>
          <KsChip
            check={false}
            selected={view.group === undefined}
            onTap={() => view.narrow({ group: undefined })}
          >
            {S.acAll}
          </KsChip>
          {[...groups].map(([name, ids]) => (
            <KsChip
              key={name}
              check={false}
              selected={name === view.group}
              onTap={() => view.narrow({ group: name === view.group ? undefined : name })}
              onRemove={() => remove(name)}
            >
              {`${name} (${ids.length})`}
            </KsChip>
          ))}
        </KsChipRow>
      )}
    </>
  );
};
