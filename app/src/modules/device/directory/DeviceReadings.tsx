import { useLive } from "@/core/live/useLive";
import styles from "./DeviceReadings.module.css";
import { mainReadings, readingText } from "../deviceWording";
import type { ListedDevice } from "./ListedDevice";

/** What a device measures, for one that has nothing to switch. */
export const DeviceReadings = ({ device, online }: { device: ListedDevice; online: boolean }) => (
  <span className={styles.readings} data-old={!online || undefined}>
    {mainReadings(device).map((key) => (
      <Reading key={key} device={device} name={key} />
    ))}
  </span>
);

const Reading = ({ device, name }: { device: ListedDevice; name: string }) => {
  const newest = useLive(device.id, "TIMESERIES", name, device.readings[name]);
  const reading = readingText(name, newest?.value);
  return (
    reading && (
      <bdi className={styles.reading} title={reading.name}>
        {reading.text}
      </bdi>
    )
  );
};
