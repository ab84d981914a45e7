/*
 * Shows a device's readings as a list of chips, each a name, a separator and a value worded by
 * measWords. The value is isolated in a bdi, so its text direction can't reorder its neighbours.
 */
import type { ReactNode } from "react";
import styles from "./Readings.module.css";
import type { ZbMeas } from "./ZbStatus";
import { measWords } from "./zigbeeWording";

export const Chips = ({ children }: { children: ReactNode }) => <ul className={styles.chips}>{children}</ul>;

export const Readings = ({ meas, between = " " }: { meas: readonly ZbMeas[]; between?: string }) => (
  <Chips>
    {meas.map(measWords).map(({ name, display }, place) => (
      // oxlint-disable-next-line react/no-array-index-key -- A kind can come once for each channel.
      <li key={place}>
        {name}
        {between}
        <bdi>{display}</bdi>
      </li>
    ))}
  </Chips>
);
