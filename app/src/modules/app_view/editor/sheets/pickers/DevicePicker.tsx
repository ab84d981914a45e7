/*
 * Opens a sheet with the variables of a design and its devices, and resolves to the id and name of
 * the one that is tapped. Devices are loaded for devicesFrom, cut down to the assigned ones, split
 * by what they can do, and only then filtered by the search. Variables are drawn outside the
 * loaded part, so they can be chosen while the devices are still loading or after that has failed.
 */
import { useMemo, useState } from "react";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import VariableIcon from "~icons/material-symbols/swap-horiz-rounded";
import {
  Ks,
  KsIconChip,
  KsSearchField,
  KsSheet,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { Loaded } from "@/widgets/page/Loaded";
import type { Choice } from "@/widgets/pick/Choice";
import { ChoiceRow } from "@/widgets/pick/ChoiceRow";
import { variablePrefix } from "../../../design/AppBinding";
import type { AppDesign } from "../../../design/AppDesign";
import { appAssignedOnly, AppDashDevice, appSplitFit } from "../../../devices/AppDashDevice";
import { AppDashDevices } from "../../../devices/AppDashDevices";
import type { AppNeed } from "../../../kinds/AppKind";
import { Nothing } from "../parts/SettingsSheet";
import styles from "./pickers.module.css";

interface Question extends Partial<Pick<AppDesign, "devicesFrom" | "assigned" | "variables">> {
  /** Devices that can't do this come last. */
  need?: AppNeed | undefined;
  /**
   * An id in the form that the picker returns, so for a variable it includes the prefix, as in
   * "var:Room".
   */
  chosen?: string | undefined;
}

/** Asks for one of the devices that a design offers, or for one of its variables. */
export const pickDashboardDevice = (question: Question): Promise<Choice | undefined> =>
  openLayer<Choice>((layer) => <DevicePicker layer={layer} {...question} />);

const DevicePicker = ({
  layer,
  devicesFrom,
  assigned,
  variables,
  need,
  chosen,
}: Question & { layer: LayerHandle<Choice> }) => {
  // Only devicesFrom decides what is loaded. The assigned devices and the need are applied to the
  // result afterwards.
  const load = useLoad(AppDashDevices.of(useServices(), devicesFrom));
  const [search, setSearch] = useState("");
  // Kept between renders because each change of the search renders again without affecting the
  // split. Until there is data, an empty list is split.
  const { fitting, others } = useMemo(
    () => appSplitFit(appAssignedOnly(load.data ?? [], assigned), need),
    [load.data, assigned, need],
  );
  const matches = (device: AppDashDevice) => AppDashDevice.matches(device, search);
  // Fitting devices come first, then the others, each part in its own order. firstOther is the
  // same object as its entry in found, so the list below can tell by identity where the heading
  // "other devices" belongs. If Pump fits and Air sensor doesn't, the rows are Pump, the heading,
  // Air sensor; a search that only Pump matches leaves firstOther undefined and draws no heading.
  const [found, firstOther] = [[...fitting, ...others].filter(matches), others.find(matches)];
  const row = ({ id, name }: Choice) => ({
    search,
    chosen: id === chosen,
    // Passes on just these two fields, so that the rest of a device doesn't end up with the
    // caller.
    onTap: () => layer.close({ id, name }),
  });

  // Variables are left out as soon as something is searched, since the search covers devices only.
  // The search is also the key of the endless list: a new query mounts a new list, which starts
  // from its top instead of keeping the state of the previous results.
  return (
    <KsSheet
      {...modalOf(layer)}
      tall
      title={S.edDevice}
      top={<KsSearchField instant placeholder={S.edSearchDevices} onSearch={setSearch} />}
    >
      <div className={styles.list}>
        {!search &&
          variables?.map(({ name, deviceName }, place) => (
            <ChoiceRow
              // oxlint-disable-next-line react/no-array-index-key -- Two variables may have the same name.
              key={place}
              {...row({ id: variablePrefix + name, name })}
              name={S.edVariable(name)}
              detail={deviceName}
              leading={<KsIconChip icon={VariableIcon} color={Ks.palette.violet} size={38} />}
            />
          ))}
      </div>
      <Loaded load={load} failedTitle={S.swDevicesFailed}>
        {() =>
          found.length === 0 ? (
            <Nothing>{S.edNoDevicesMatch}</Nothing>
          ) : (
            <div className={styles.list}>
              <EndlessList key={search} items={found} gap={0} ahead={240} rowHeight={56}>
                {(device) => (
                  <>
                    {device === firstOther && <h3 className={styles.heading}>{S.edOtherDevices}</h3>}
                    <ChoiceRow
                      {...row(device)}
                      name={device.name}
                      detail={[device.profile, device.place, device.ownName].filter(Boolean).join(" · ")}
                      leading={
                        <KsIconChip
                          icon={DeviceIcon}
                          color={device.online ? Ks.palette.success : "var(--ks-field-border)"}
                          size={38}
                        />
                      }
                      trailing={!device.online && <span className={styles.offline}>{S.dvOffline}</span>}
                    />
                  </>
                )}
              </EndlessList>
            </div>
          )
        }
      </Loaded>
    </KsSheet>
  );
};
