/*
 * Draws the cards for tanks and flow meters. Each card converts its sensor's raw reading, picks a
 * colour by it and hands both to the shared head, then adds a pump switch if a pump is linked. For
 * a mislinked sensor the conversion gives nothing, so the card says that there is no reading and
 * the note below explains why.
 */
import type { ReactNode } from "react";
import WarningIcon from "~icons/material-symbols/warning-rounded";
import PumpIcon from "~icons/material-symbols/water-rounded";
import { Ks, KsCard, KsIconChip, KsNote, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { isLive } from "@/utils/known";
import { AgeLine } from "@/widgets/cards/AgeLine";
import { Gauge } from "../Gauge";
import { pumpOf, type Flow, type Sensor, type Tank } from "../sensors/Sensor";
import { idleColor, levelColor, levelState, sensorIcons, waterBlue } from "../waterLooks";
import { percentText } from "../waterWording";
import styles from "./live.module.css";
import { PumpSwitch } from "./PumpSwitch";
import { fillOf, flowOf, isMislinked, type Readings } from "./Readings";

interface Live {
  readings: Readings;
}

/** Warns that the level or flow is another sensor's. The server runs the pump by the same wrong reading. */
const MislinkedNote = ({ sensor, readings }: Live & { sensor: Sensor }) =>
  isMislinked(sensor, readings) && (
    <KsNote boxed icon={WarningIcon} color={Ks.palette.warning} text={S.wtMislinked} />
  );

export function TankCard({ tank, onTap, readings }: Live & { tank: Tank; onTap: () => void }) {
  // Undefined without a reading. The gauge then stands at 0, while the text gets the undefined
  // level and not a 0, so that the tank doesn't pass for an empty one.
  const fill = fillOf(tank, readings);
  const pump = pumpOf(tank);
  const level = fill?.levelPct;
  // The state decides on the low or high pill, the colour is shared by icon, level, gauge and
  // pill.
  const [state, color] = [levelState(tank, level), levelColor(tank, fill)];
  // Stays undefined without a fill, which lets the head put in its own text.
  const line = fill && S.wtLitresOf(fixed(fill.litres, 0), fixed(tank.capacityL, 0));
  return (
    <article aria-label={tank.label} className={styles.whole}>
      <KsCard withControls label={tank.label} onTap={onTap} className={styles.card}>
        <Head sensor={tank} color={color} line={line} at={fill?.at}>
          <b className={styles.level} style={{ color: fill ? Ks.ink(color) : color }}>
            {percentText(level)}
          </b>
        </Head>
        <MislinkedNote sensor={tank} readings={readings} />
        <Gauge share={(level ?? 0) / 100} color={color} height={10} />
        <div className={styles.status} data-pump={pump && true}>
          {state === "low" && <KsStatusPill label={S.tnkLow} color={color} />}
          {state === "high" && <KsStatusPill label={S.tnkHigh} color={color} />}
          {pump && <PumpSwitch pump={pump} name={tank.label} icon={PumpIcon} />}
        </div>
      </KsCard>
    </article>
  );
}

export function FlowCard({ flow, onTap, readings }: Live & { flow: Flow; onTap: () => void }) {
  const now = flowOf(flow, readings);
  const pump = pumpOf(flow);
  // Blue means that water is flowing now. A stale reading or a flow of 0 gets the idle colour,
  // though its number and age are still shown.
  const color = now && isLive(now) && now.flowLpm > 0 ? waterBlue : idleColor;
  return (
    <article aria-label={flow.label} className={styles.whole}>
      <KsCard withControls label={flow.label} onTap={onTap} className={styles.card}>
        <Head sensor={flow} color={color} line={now && S.wtLpm(fixed(now.flowLpm))} at={now?.at}>
          {pump && <PumpSwitch pump={pump} name={flow.label} />}
        </Head>
        <MislinkedNote sensor={flow} readings={readings} />
      </KsCard>
    </article>
  );
}

interface HeadProps {
  sensor: Sensor;
  color: string;
  /** The reading, and its time. */
  line: string | undefined;
  /**
   * Required although it may be undefined, so that a card can't forget to pass the time on.
   */
  at: number | undefined;
  children: ReactNode;
}

/**
 * The default for `line` also applies when a card passes undefined, which is how a sensor without
 * a reading gets its text. The children sit at the end of the row: the level for a tank, the pump
 * switch for a flow meter.
 */
function Head({ sensor, color, line = S.wtNoReading, at, children }: HeadProps) {
  return (
    <div className={styles.head}>
      <KsIconChip icon={sensorIcons[sensor.kind]} color={color} size={46} />
      <div className={styles.words}>
        <h2>
          <bdi>{sensor.label}</bdi>
        </h2>
        <p>
          <bdi>{line}</bdi>
        </p>
        <AgeLine at={at} />
      </div>
      {children}
    </div>
  );
}
