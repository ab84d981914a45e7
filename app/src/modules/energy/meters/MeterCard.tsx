/*
 * Draws one energy meter as a card, with its title, a pill for its state, the age of its last
 * report, the power as the large figure and the other readings as a list. The caller decides
 * whether the meter is live and passes that in, while the readings come straight from the meter.
 * The card keeps no state, and its one action leads to the configuration page of the meter's
 * device.
 */
import TuneIcon from "~icons/material-symbols/tune-rounded";
import { Ks, KsCard, KsCountText, KsIconButton, KsLine } from "@/config/themes";
import { useViewer, whoMaySetUp } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { fixed } from "@/utils/fixed";
import { AgeLine } from "@/widgets/cards/AgeLine";
import { NowPill } from "@/widgets/NowPill";
import { powerAmount } from "../energyWording";
import { meterTitle, type Meter } from "./Meter";
import styles from "./meters.module.css";

interface Props {
  meter: Meter;
  /** Undefined while that is unknown. */
  isLive: boolean | undefined;
}

export function MeterCard({ meter, isLive }: Props) {
  // `whoMaySetUp` returns a check, which is then asked about the current viewer. The result
  // decides only whether the configure button is drawn.
  const maySetUp = whoMaySetUp("addon")(useViewer());
  // Value and unit stay apart because the unit is the key of the counting text below. When it
  // changes, React mounts a new counter instead of counting on from a number in the old unit.
  const power = powerAmount(meter.power);
  // The labels are also the React keys of the list, so no two may be equal.
  const figures = [
    [S.egVoltage, `${fixed(meter.voltage)} V`],
    [S.egCurrent, `${fixed(meter.current, 3)} A`],
    [S.egTitle, `${fixed(meter.energy, 2)} kWh`],
    ["PF", fixed(meter.pf, 2)],
    [S.egFreq, `${fixed(meter.freq)} Hz`],
  ];
  const setUp = () =>
    navigateTo(pathTo("/devices/device/:id/config/meters/energy", { id: meter.deviceId, name: meter.name }));
  // An `isLive` of undefined gets its own word in the pill, but shares the muted color and the
  // stale look with false. For a live meter `!isLive || undefined` gives undefined, so that React
  // leaves out `data-stale` altogether.
  return (
    <article aria-label={meterTitle(meter)}>
      <KsCard className={styles.meter}>
        <KsLine as="header">
          <h3 className={styles.name}>
            <bdi>{meterTitle(meter)}</bdi>
          </h3>
          <NowPill
            label={isLive === undefined ? S.cpUnknown : isLive ? S.egLive : S.dvOffline}
            color={isLive ? Ks.palette.success : "var(--ks-text-lo)"}
          />
          {maySetUp && <KsIconButton icon={TuneIcon} label={S.egConfigure} size={20} onClick={setUp} />}
        </KsLine>
        <AgeLine at={meter.heardAt} />
        <p className={styles.power} data-stale={!isLive || undefined}>
          <bdi dir="ltr">
            <KsCountText key={power.unit} text={power.value} /> <small>{power.unit}</small>
          </bdi>
        </p>
        <dl>
          {figures.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>
                <bdi dir="ltr">{value}</bdi>
              </dd>
            </div>
          ))}
        </dl>
      </KsCard>
    </article>
  );
}
