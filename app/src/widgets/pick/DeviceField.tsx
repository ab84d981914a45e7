import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { KsPickField } from "@/config/themes";
import { deviceByIdKey, useDevice } from "@/core/data/useDevicesById";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { pickDevice, pickDevices, type DeviceOffer } from "./pickDevice";

interface Field extends DeviceOffer {
  label?: string | undefined;
  placeholder?: string | undefined;
  helper?: string | undefined;
}

interface Props extends Field {
  /** The id of the chosen device. */
  value: string | undefined;
  /** Its name, if that is stored with the id: shown until the list is loaded. */
  name?: string | undefined;
  onChange: (device: DeviceLite) => void;
  /** If given, the choice can be cleared. */
  onClear?: (() => void) | undefined;
}

export function DeviceField({ value, name, onChange, onClear, ...field }: Props) {
  const shown = useDeviceName(value, field.devices, name);
  const queries = useQueryClient();
  const open = async () => {
    const device = await pickDevice({ ...field, chosen: value });
    if (!device) return;
    queries.setQueryData(deviceByIdKey(device.id), [device]);
    onChange(device);
  };
  return (
    <KsPickField
      {...frame(field, S.ctDevice, S.swPick)}
      value={shown}
      onOpen={() => void open()}
      onClear={onClear}
    />
  );
}

interface ManyProps extends Field {
  value: readonly string[];
  onChange: (ids: string[]) => void;
}

/** The same for any number of devices. It names a single one, and counts more. */
export function DevicesField({ value, onChange, ...field }: ManyProps) {
  const first = useDeviceName(value[0], field.devices);
  const open = async () => {
    const ids = await pickDevices({ ...field, chosen: value });
    if (ids) onChange(ids);
  };
  return (
    <KsPickField
      {...frame(field, S.dvDevices, S.qcChoose)}
      value={value.length > 1 ? S.edChosenCount(value.length) : first}
      onOpen={() => void open()}
    />
  );
}

const frame = ({ helper, ...own }: Field, label: string, placeholder: string) => ({
  helper,
  label: own.label ?? label,
  placeholder: own.placeholder ?? placeholder,
  icon: DeviceIcon,
});

const useDeviceName = (
  id: string | undefined,
  devices: readonly DeviceLite[] | undefined,
  stored?: string,
) => {
  const listed = useMemo(() => devices?.find((one) => one.id === id), [devices, id]);
  const asked = useDevice(devices ? undefined : id);
  const device = listed ?? asked.data;
  if (!id) return undefined;
  if (device || stored) return device?.name ?? stored;
  // A device that was deleted, or whose name failed to load, is still the chosen one.
  return devices || device === null || asked.error !== undefined ? S.edChosenCount(1) : S.ksLoading;
};
