import { Ks, KsCard, KsChip, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import type { LoosePump } from "../scan/scanForSensors";
import { pumpKey } from "../sensors/Sensor";
import type { Switching } from "../useWater";
import styles from "./live.module.css";

export const LoosePumps = ({ pumps, switching }: { pumps: readonly LoosePump[]; switching: Switching }) =>
  pumps.length > 0 && (
    <section aria-label={S.wtPumpsValves}>
      <KsSectionHeader title={S.wtPumpsValves} />
      <div className={styles.loose}>
        {pumps.map((pump) => (
          <article key={pumpKey(pump)} aria-label={`${S.ctOutputN(pump.output)}, ${pump.deviceName}`}>
            <KsCard padding={12} className={styles.head}>
              <div className={styles.words}>
                <h3>{S.ctOutputN(pump.output)}</h3>
                <p>
                  <bdi>{pump.deviceName}</bdi>
                </p>
              </div>
              <KsChip
                check={false}
                color={Ks.palette.success}
                selected={pump.on}
                disabled={!switching.mayControl || switching.isBusy(pump)}
                onTap={() => switching.turn(pump, !pump.on, pump.deviceName, S.wtControlFailed)}
              >
                {pump.on ? S.ctOn : S.ctOff}
              </KsChip>
            </KsCard>
          </article>
        ))}
      </div>
    </section>
  );
