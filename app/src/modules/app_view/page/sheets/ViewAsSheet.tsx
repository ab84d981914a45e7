/*
 * Lets people choose the device that a design is shown with. `pickViewAs` opens the sheet in a
 * layer and waits for a choice, while the sheet loads the devices and puts a row for the design's
 * own on top. `PickSheet` gets the load's state along with the choices.
 */
import { useMemo } from "react";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import OwnIcon from "~icons/material-symbols/undo-rounded";
import { KsIconChip, openLayer, type LayerHandle } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { byName } from "@/utils/services/brand/DeviceLite";
import type { Choice } from "@/widgets/pick/Choice";
import { PickSheet } from "@/widgets/pick/PickSheet";
import type { AppDesign } from "../../design/AppDesign";
import { appAssignedOnly, type AppDashDevice } from "../../devices/AppDashDevice";
import { AppDashDevices } from "../../devices/AppDashDevices";

interface Props {
  layer: LayerHandle<Choice>;
  design: AppDesign;
  chosen: string | undefined;
}

/**
 * Parts that are missing are dropped before joining, so an online device without a place shows
 * just its own name, with no stray dot.
 */
const toChoice = ({ id, name, ownName, place, online }: AppDashDevice): Choice => ({
  id,
  name,
  detail: [!online && S.dvOffline, ownName, place].filter(Boolean).join(" · "),
});

const chip = ({ id }: Choice) => <KsIconChip icon={id ? DeviceIcon : OwnIcon} size={38} />;

const ViewAsSheet = ({ layer, design, chosen = "" }: Props) => {
  const load = useLoad(AppDashDevices.of(useServices(), design.devicesFrom));
  // Stays without rows until the devices are there, so the first row is not offered alone. Only
  // the devices are sorted, which keeps that row on top.
  const data = useMemo(
    () =>
      load.data && [
        { id: "", name: S.avAsDesigned, detail: design.variables[0]?.deviceName },
        ...appAssignedOnly(load.data, design.assigned).toSorted(byName).map(toChoice),
      ],
    [load.data, design],
  );
  return (
    <PickSheet
      layer={layer}
      title={S.avViewAs}
      choices={{ ...load, data }}
      chosen={chosen}
      searchLabel={S.dvSearch}
      failedTitle={S.swDevicesFailed}
      leading={chip}
    />
  );
};

/** Asks for one of the devices that the design offers. Undefined is the design's own. */
export const pickViewAs = async (
  design: AppDesign,
  chosen: string | undefined,
  onPick: (deviceId: string | undefined) => void,
) => {
  const choice = await openLayer<Choice>((layer) => <ViewAsSheet {...{ layer, design, chosen }} />);
  // Closing the sheet without a choice calls nothing. That differs from choosing the first row,
  // which has no device id and passes undefined.
  if (choice) onPick(choice.id || undefined);
};
