/*
 * Ties the vehicle sheet to what its buttons do. For the open vehicle it builds the page and map
 * actions, plus the tracker commands if the viewer may control vehicles, and passes both lists to
 * VehicleSheet. The layer hands back the chosen action, whose run then navigates, changes the view
 * or sends an order through useTracker.
 */
import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import { Ks, KsSheet, modalOf, useLayer } from "@/config/themes";
import { Above, useIsOld } from "@/core/data/pageAge";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { knock } from "@/platform/haptics";
import { Gone } from "@/widgets/page/Gone";
import { FleetPermissions } from "../data/FleetPermissions";
import type { Vehicle } from "../data/Vehicle";
import type { FleetView } from "../useFleetView";
import { sirenFor, trackerCommands } from "./trackerCommands";
import { useTracker, type TrackerOrder } from "./useTracker";
import { vehicleActions, type VehicleAction } from "./vehicleActions";
import { VehicleSheet } from "./VehicleSheet";

/** Opens the sheet of a vehicle. The chosen action runs after it has closed, and reports on the page. */
export const useVehicleSheet = (view: FleetView, vehicles: readonly Vehicle[]) => {
  const viewer = useViewer();
  const tracker = useTracker();
  const isOld = useIsOld();

  const commandsFor = ({ id, name }: Vehicle): VehicleAction[] => {
    // Returns a function instead of sending at once, because commandsFor runs while the sheet
    // renders. The promise is dropped: tracker.run shows its own progress message.
    const run = (order: Omit<TrackerOrder, "id" | "name">) => () => {
      knock();
      void tracker.run({ id, name, ...order });
    };
    return [
      {
        label: S.flSiren,
        icon: SirenIcon,
        color: Ks.palette.warning,
        run: run({
          label: S.flSiren,
          ...sirenFor(10),
          done: S.flSirenState(S.lnOn, name),
          failed: S.hmUnreachable(name),
        }),
      },
      ...(["immobilise", "release", "sosTest"] as const).map((key) => {
        // What remains in `command` is the method, any params and stops, and the label function.
        // In the order below, the label string must come after the spread, or the function would
        // take its place.
        const { icon, color, ...command } = trackerCommands[key];
        const label = command.label();
        const words = { done: S.flCmdSent(label, name), failed: S.flCmdFailed(label, name) };
        return { label, icon, color, run: run({ ...command, label, ...words }) };
      }),
    ];
  };

  const open = useLayer<Vehicle, VehicleAction>((layer, tapped) => {
    // Looks the vehicle up again by id, so that the sheet follows the current list and not the
    // copy that was tapped.
    const vehicle = vehicles.find(({ id }) => id === tapped.id);
    // Removed meanwhile.
    if (!vehicle)
      return (
        <KsSheet {...modalOf(layer)} title={tapped.name}>
          <Gone />
        </KsSheet>
      );
    const commands = FleetPermissions.canControl(viewer) ? commandsFor(vehicle) : [];
    const actions = vehicleActions(vehicle, viewer, view);
    return (
      <Above value={isOld ? "old" : undefined}>
        <VehicleSheet {...{ layer, vehicle, actions, commands }} />
      </Above>
    );
  });
  // Without a chosen action, or with one that has no run, nothing happens. The promise doesn't
  // wait for a tracker's answer, since run returns nothing.
  return async (vehicle: Vehicle) => (await open(vehicle))?.run?.();
};
