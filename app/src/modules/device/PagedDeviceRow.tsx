import { DeviceRow } from "./DeviceRow";
import styles from "./DeviceRow.module.css";
import { useDeviceAt } from "./useDevices";

/** A row of a long list; it stands empty for a moment when people scroll faster than the network. */
export const PagedDeviceRow = ({ search, index }: { search: string; index: number }) => {
  const device = useDeviceAt(search, index);
  return device ? (
    <DeviceRow key={device.id} device={device} />
  ) : (
    <div className={styles.waiting} data-waiting />
  );
};
