/*
 * Shows one of the two devices of a swap as a row, or a prompt while none is chosen. A tap opens
 * the device picker and passes the choice to the parent, which holds the state.
 */
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import ChooseIcon from "~icons/material-symbols/unfold-more-rounded";
import { KsIconChip, KsPressable } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { pickDevice } from "@/widgets/pick/pickDevice";
import styles from "./swap.module.css";

interface Props {
  label: string;
  device: DeviceLite | undefined;
  /** The device in the other slot, which can't be chosen here. */
  other: DeviceLite | undefined;
  color?: string;
  /** Without it the device can't be changed. */
  onChange: ((device: DeviceLite) => void) | undefined;
}

export function DeviceSlot({ label, device, other, color, onChange }: Props) {
  const pick = async () => {
    // With the other slot empty this compares with undefined, so no device is ruled out.
    const where = ({ id }: DeviceLite) => id !== other?.id;
    const picked = await pickDevice({
      title: label,
      chosen: device?.id,
      where,
      detailOf: DeviceLite.idOrType,
    });
    // The picker can end without a device, and then the slot keeps the one it had.
    if (picked) onChange?.(picked);
  };
  return (
    <KsPressable className={styles.slot} scale={0.99} onTap={onChange && (() => void pick())}>
      <KsIconChip icon={DeviceIcon} color={color} />
      <span className={styles.texts}>
        <small>{label}</small> <bdi data-empty={!device || undefined}>{device?.name ?? S.swPick}</bdi>
      </span>
      {onChange && <ChooseIcon />}
    </KsPressable>
  );
}
