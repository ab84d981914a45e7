import SirenIcon from "~icons/material-symbols/campaign-outline-rounded";
import { Ks, openLayer } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { knock } from "@/platform/haptics";
import { FleetPermissions } from "../data/FleetPermissions";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import type { Vehicle } from "../data/Vehicle";
import type { FleetView } from "../useFleetView";
import { trackerCommands } from "./trackerCommands";
import { vehicleActions, type VehicleAction } from "./vehicleActions";
import { VehicleSheet } from "./VehicleSheet";
import { serverNow } from "@/utils/serverTime";

interface Order {
  readonly id: string;
  readonly name: string;
  readonly send: () => Promise<void>;
  readonly done: string;
  readonly failed: string;
}

/** Opens the sheet of a vehicle. What is chosen there is done after it has closed, and told on the page. */
export const useVehicleSheet = (view: FleetView) => {
  const { client } = useServices();
  const viewer = useViewer();
  const order = useAction({
    run: ({ send }: Order) => {
      knock();
      return send();
    },
    idOf: ({ id }) => id,
    done: (_, { done }) => done,
    failed: (error, { name, failed }) => whyNotSwitched(error, name, failed),
    reloads: [fleetKeys.vehicles],
  });

  const commandsFor = ({ id, name }: Vehicle): VehicleAction[] => [
    {
      label: S.flSiren,
      icon: SirenIcon,
      color: Ks.palette.warning,
      run: () =>
        void order.run({
          id: `${id} siren`,
          name,
          send: () => FleetRepository.setSiren(client, id, true),
          done: S.flSirenState(S.lnOn, name),
          failed: S.hmUnreachable(name),
        }),
    },
    ...(["immobilise", "release", "sosTest"] as const).map((key) => {
      const { method, params, label, icon, color } = trackerCommands[key];
      const run = () =>
        void order.run({
          id: `${id} ${key}`,
          name,
          send: () => FleetRepository.runCommand(client, id, method, params),
          done: S.flCmdSent(label(), name),
          failed: S.flCmdFailed(label(), name),
        });
      return { label: label(), icon, color, run };
    }),
  ];

  return async (vehicle: Vehicle) => {
    const parts = {
      vehicle,
      now: serverNow(),
      actions: vehicleActions(vehicle, viewer, view),
      commands: FleetPermissions.canControl(viewer) ? commandsFor(vehicle) : [],
    };
    const chosen = await openLayer<VehicleAction>((layer) => <VehicleSheet layer={layer} {...parts} />);
    chosen?.run?.();
  };
};
