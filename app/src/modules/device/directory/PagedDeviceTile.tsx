import { DeviceTile } from "./DeviceTile";
import styles from "./DeviceTile.module.css";
import { useDeviceAt } from "./useDevices";

/** A row of a long list; it stands empty for a moment when people scroll faster than the network. */
export const PagedDeviceTile = ({ search, index }: { search: string; index: number }) => {
  const device = useDeviceAt(search, index);
  return device ? (
    <DeviceTile key={device.id} device={device} />
  ) : (
    <div className={styles.waiting} data-waiting />
  );
};
