/*
 * Lists the pump outputs it is given, each as a card with its own switch, and renders nothing at
 * all, not even the heading, when there are none.
 */
import { KsCard, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import type { LoosePump } from "../scan/scanForSensors";
import { pumpKey } from "../sensors/Sensor";
import styles from "./live.module.css";
import { PumpSwitch } from "./PumpSwitch";

export const LoosePumps = ({ pumps }: { pumps: readonly LoosePump[] }) =>
  pumps.length > 0 && (
    <section aria-label={S.wtPumpsValves}>
      <KsSectionHeader title={S.wtPumpsValves} />
      <div className={styles.loose}>
        {pumps.map((pump) => (
          <Loose key={pumpKey(pump)} pump={pump} />
        ))}
      </div>
    </section>
  );

/**
 * The heading shows only the output's number, which can occur on several devices. The accessible
 * name and the switch's messages therefore add the device's name. The switch gets its own words
 * for on and off in place of the pump wording.
 */
const Loose = ({ pump }: { pump: LoosePump }) => {
  const output = S.ctOutputN(pump.output);
  const name = `${output}, ${pump.deviceName}`;
  return (
    <article aria-label={name}>
      <KsCard padding={12} className={styles.head}>
        <div className={styles.words}>
          <h3>{output}</h3>
          <p>
            <bdi>{pump.deviceName}</bdi>
          </p>
        </div>
        <PumpSwitch pump={pump} name={name} on={S.ctOn} off={S.ctOff} failed={S.wtControlFailed} />
      </KsCard>
    </article>
  );
};
