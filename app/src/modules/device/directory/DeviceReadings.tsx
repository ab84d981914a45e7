/*
 * Shows up to two live readings at the end of a row. DeviceReadings picks the keys, and each
 * Reading follows its own value and puts it into words.
 */
import { useLiveValue } from "@/core/live/useLive";
import { mainReadings, readingText } from "../deviceWording";
import styles from "./DeviceReadings.module.css";
import type { ListedDevice } from "./ListedDevice";

/** What a device measures, for one that has nothing to switch. */
export const DeviceReadings = ({ device, online }: { device: ListedDevice; online: boolean }) => {
  // One component per key, as a hook can't run in a loop whose length changes.
  const readings = mainReadings(device).map((key) => <Reading key={key} device={device} name={key} />);
  if (readings.length === 0) return null;
  return (
    <span className={styles.readings} data-old={!online || undefined}>
      {readings}
    </span>
  );
};

const Reading = ({ device, name }: { device: ListedDevice; name: string }) => {
  const value = useLiveValue({ deviceId: device.id, type: "TIMESERIES", key: name }, device.readings[name]);
  const reading = readingText(name, value);
  // A value that is no number leaves no trace, and the other reading stays.
  if (!reading) return null;
  return (
    <bdi className={styles.reading} title={reading.name}>
      {reading.text}
    </bdi>
  );
};
