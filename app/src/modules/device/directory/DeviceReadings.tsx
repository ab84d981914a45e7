import { KsFigure, KsFigures } from "@/config/themes";
import { useLive } from "@/core/live/useLive";
import { mainReadings, readingText } from "../deviceWording";
import styles from "./DeviceReadings.module.css";
import type { ListedDevice } from "./ListedDevice";

interface Props {
  device: ListedDevice;
  /** As figures with their names. */
  large?: boolean;
}

/** What a device measures, for one that has nothing to switch. */
export const DeviceReadings = ({ device, online, large = false }: Props & { online: boolean }) => {
  const readings = mainReadings(device).map((key) => <Reading key={key} {...{ device, large }} name={key} />);
  if (readings.length === 0) return null;
  return large ? (
    <KsFigures>{readings}</KsFigures>
  ) : (
    <span className={styles.readings} data-old={!online || undefined}>
      {readings}
    </span>
  );
};

const Reading = ({ device, name, large }: Props & { name: string }) => {
  const newest = useLive(device.id, "TIMESERIES", name, device.readings[name]);
  const reading = readingText(name, newest?.value);
  if (!reading) return null;
  return large ? (
    <KsFigure label={reading.name} value={reading.text} />
  ) : (
    <bdi className={styles.reading} title={reading.name}>
      {reading.text}
    </bdi>
  );
};
