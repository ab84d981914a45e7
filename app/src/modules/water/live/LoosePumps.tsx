import { Ks, KsCard, KsChip, KsSectionHeader } from "@/config/themes";
import { useCommanded } from "@/core/data/useCommanded";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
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
          <Loose key={pumpKey(pump)} pump={pump} switching={switching} />
        ))}
      </div>
    </section>
  );

const Loose = ({ pump, switching }: { pump: LoosePump; switching: Switching }) => {
  const { value: on, set: turn } = useCommanded(pump.on, {
    command: (wanted) => ({
      to: `${pump.deviceId} do${pump.output}`,
      stops: !wanted,
      name: pump.deviceName,
    }),
    run: (wanted) => switching.switchLoose(pump, wanted),
    failed: (error) => whyNotSwitched(error, pump.deviceName, S.wtControlFailed),
  });
  return (
    <article aria-label={`${S.ctOutputN(pump.output)}, ${pump.deviceName}`}>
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
          selected={on}
          disabled={!switching.mayControl}
          onTap={() => turn(!on)}
        >
          {on ? S.ctOn : S.ctOff}
        </KsChip>
      </KsCard>
    </article>
  );
};
