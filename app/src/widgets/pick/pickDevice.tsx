import { useMemo } from "react";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { KsIconChip, openLayer, type LayerHandle } from "@/config/themes";
import { useAllDevices } from "@/core/data/useAllDevices";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Offer } from "./Choice";
import styles from "./pick.module.css";
import { PickManySheet, type ManyRule } from "./PickManySheet";
import { PickSheet } from "./PickSheet";
import { useDeviceChoices } from "./useDeviceChoices";

export interface DeviceOffer {
  title?: string | undefined;
  /** Offers these, in place of all devices of the user. */
  devices?: readonly DeviceLite[] | undefined;
  /** Offers only those that pass. */
  where?: ((device: DeviceLite) => boolean) | undefined;
  emptyTitle?: string | undefined;
  /** Under the name, in place of the platform's own name. Make it outside the view. */
  detailOf?: ((device: DeviceLite) => string | undefined) | undefined;
}

type One = DeviceOffer & { chosen?: string | undefined };
type Many = DeviceOffer & ManyRule;

/** Asks for one device. `chosen` is the id of the current one. */
export const pickDevice = (question: One = {}): Promise<DeviceLite | undefined> =>
  openLayer<DeviceLite>((layer) => <OneDevice layer={layer} {...question} />);

/** Asks for any number of devices, and resolves to their ids. */
export const pickDevices = (question: Many = {}): Promise<string[] | undefined> =>
  openLayer<string[]>((layer) => <ManyDevices layer={layer} {...question} />);

const OneDevice = (props: One & { layer: LayerHandle<DeviceLite> }) => {
  const { devices, chosen, where } = props;
  const found = useDeviceChoices({ enabled: !devices, chosen, where });
  const offer = useOffer(props, S.swPick, false);
  return <PickSheet {...props} {...offer} {...(!devices && found)} />;
};

const ManyDevices = (props: Many & { layer: LayerHandle<string[]> }) => (
  <PickManySheet {...props} {...useOffer(props, S.qcChoose)} />
);

const useOffer = (
  { title, devices, where, emptyTitle, detailOf = DeviceLite.idIfDifferent }: DeviceOffer,
  usualTitle: string,
  needsAll = true,
): Offer<DeviceLite> => {
  const all = useAllDevices({ enabled: needsAll && !devices });
  const known = devices ?? all.data;
  const data = useMemo(() => (where ? known?.filter(where) : known), [known, where]);
  return {
    title: title ?? usualTitle,
    choices: devices && data ? data : { ...all, data },
    searchLabel: S.dvSearch,
    emptyTitle: emptyTitle ?? S.swNoDevices,
    emptyMessage: devices || where ? undefined : S.dvNoDevicesBody,
    failedTitle: S.swDevicesFailed,
    detailOf,
    leading: ({ active }) => (active ? onlineChip : offlineChip),
    trailing: ({ active }) => !active && <span className={styles.offline}>{S.dvOffline}</span>,
  };
};

const chip = (active: boolean) => (
  <span className={styles.device} data-online={active || undefined}>
    <KsIconChip icon={DeviceIcon} size={38} color={active ? "var(--ks-accent)" : "var(--ks-field-border)"} />
  </span>
);

// Created once, so that a row doesn't render its chip again when a search gives it another device.
const [onlineChip, offlineChip] = [chip(true), chip(false)];
