import { memo } from "react";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import { Ks, KsRow } from "@/config/themes";
import styles from "./data.module.css";
import type { DataDevice } from "./DataOverview";
import { measuredLine, retentionLine, shownName } from "./dataWording";

interface Props {
  device: DataDevice;
  onOpen: ((device: DataDevice) => void) | undefined;
}

/** A poll draws only the devices that it changed. */
export const DataDeviceRow = memo(({ device, onOpen }: Props) => (
  <KsRow
    title={shownName(device)}
    subtitle={
      <>
        <span className={styles.line}>{measuredLine(device)}</span>{" "}
        <span className={styles.line}>{retentionLine(device)}</span>
      </>
    }
    icon={DeviceIcon}
    tint={device.days === undefined ? Ks.palette.accent : Ks.palette.teal}
    onTap={onOpen && (() => onOpen(device))}
  />
));
