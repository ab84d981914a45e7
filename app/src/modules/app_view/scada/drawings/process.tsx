/*
 * Draws process equipment in a square of 100 by 100. Where a component reads on, it does so
 * through whileWorking, which puts a hot or cold class on a group or leaves it without one. Fan
 * and Steam get no on, as they carry their own classes for motion. Instrument is the one that
 * reads share, turning its needle over 240 degrees: 0 points to -120, 0.5 straight up and 1 to
 * 120.
 */
import paint from "./paint.module.css";
import { Fan, Flanges, Steam, type DrawingProps } from "./parts";

/** Hot and cold show only while it works. */
const whileWorking = (on: boolean, heat: string | undefined) => (on ? heat : undefined);

/**
 * Hot and cold are two halves of one zigzag. The left path ends at 50, 50, exactly where the right
 * one starts, so moving either end breaks the line. They are separate paths because each needs a
 * group with its own colour class.
 */
export const HeatExchanger = ({ on }: DrawingProps) => (
  <>
    <path className={paint.metal} d="M26 18h10v14H26zM64 68h10v14H64z" />
    <rect className={paint.shade} x="22" y="15" width="18" height="5" rx="2" />
    <rect className={paint.shade} x="60" y="80" width="18" height="5" rx="2" />
    <rect className={paint.body} x="3" y="29" width="94" height="42" rx="18" />
    <rect className={paint.glass} x="19" y="35" width="62" height="30" />
    <g className={whileWorking(on, paint.hot)}>
      <path className={paint.stroke} d="M20 50h5l5-9 8 18 8-18 4 9" />
    </g>
    <g className={whileWorking(on, paint.cold)}>
      <path className={paint.stroke} d="m50 50 4 9 8-18 8 18 5-9h5" />
    </g>
    <rect className={paint.shade} x="15" y="25" width="5" height="50" rx="2" />
    <rect className={paint.shade} x="80" y="25" width="5" height="50" rx="2" />
  </>
);

/**
 * The element's rows of marks come from the dash pattern: a dash of 0.1 and a gap of 5.5 repeat
 * every 5.6, so the first line, 35 long, gets 7 marks. The housing hides the middle of the flange
 * bar, which shows only on either side.
 */
export const Filter = () => (
  <>
    <Flanges />
    <rect className={paint.shade} x="45" y="85" width="10" height="9" rx="2" />
    <path className={paint.body} d="M27 22h46v50q0 15-23 15T27 72z" />
    <rect className={paint.glass} x="36" y="31" width="28" height="45" rx="4" />
    <path className={paint.stroke} strokeDasharray="0.1 5.5" d="M43 37v35m7-32v30m7-33v35" />
    <path className={paint.metal} d="M30 18q4-10 20-10t20 10z" />
    <rect className={paint.shade} x="23" y="17" width="54" height="7" rx="3" />
  </>
);

/**
 * Steam takes a position but no size, so an outer group places it over the chimney at 64, 13 and
 * scales it. At 0.8 its height of 13 becomes 10.4, which leaves 2.6 to the top edge. The flame has
 * one group for whileOn and another for flickers, so each class has its own element. The warm core
 * must follow the hot flame, which would cover it.
 */
export const Boiler = () => (
  <>
    <g transform="translate(64 13) scale(0.8)">
      <Steam x={0} y={0} />
    </g>
    <rect className={paint.shade} x="57" y="15" width="14" height="14" rx="1" />
    <rect className={paint.shade} x="14" y="87" width="72" height="7" rx="2" />
    <path className={paint.metal} d="M19 87V42q0-19 31-19t31 19v45z" />
    <rect className={paint.body} x="19" y="46" width="62" height="7" />
    <circle className={paint.glass} cx="38" cy="36" r="6" />
    <path className={paint.fine} d="m38 36 3-3" />
    <path className={paint.glass} d="M33 87V71q0-12 17-12t17 12v16z" />
    <g className={paint.whileOn}>
      <g className={paint.flickers}>
        <path
          className={`${paint.solid} ${paint.hot}`}
          d="M50 85c-13 0-11-12-5-16 0 3 1 4 2 4 0-5 2-8 5-10 0 8 8 8 8 15 0 4-4 7-10 7"
        />
        <path className={`${paint.solid} ${paint.warm}`} d="M50 85c-6 0-5-6 0-10 5 4 6 10 0 10" />
      </g>
    </g>
  </>
);

/**
 * The water's zigzag reaches y 89 and the basin starts at 88, so the basin is drawn later to cover
 * its lower tips. Only the cold line along the middle of the basin depends on on here.
 */
export const CoolingTower = ({ on }: DrawingProps) => (
  <>
    <Steam x={50} y={15} />
    <path className={paint.line} d="m20 80 5 9 6-9 6 9 7-9 6 9 6-9 7 9 6-9 6 9 5-9" />
    <path className={paint.metal} d="M29 20c4 22 0 40-11 60h64C71 60 67 42 71 20z" />
    <path className={paint.shine} d="M37 31q0 22-8 41" />
    <rect className={paint.body} x="26" y="18" width="48" height="7" rx="3" />
    <Fan x={50} y={56} r={13} />
    <rect className={paint.shade} x="12" y="88" width="76" height="7" rx="2" />
    <g className={whileWorking(on, paint.cold)}>
      <path className={paint.stroke} d="M18 91.5h64" />
    </g>
  </>
);

/**
 * The three strokes of the snowflake cross at 75, 48 and are each about 22 long, which gives six
 * equal arms. The fan's radius of 20 keeps it between x 13 and 53, clear of the flake, which
 * begins at 65.5.
 */
export const Chiller = ({ on }: DrawingProps) => (
  <>
    <path className={paint.strut} d="M16 82v6m68-6v6" />
    <rect className={paint.metal} x="5" y="19" width="90" height="63" rx="6" />
    <path className={paint.body} d="M5 29v-4q0-6 6-6h78q6 0 6 6v4z" />
    <Fan x={33} y={55} r={20} />
    <g className={whileWorking(on, paint.cold)}>
      <path className={paint.stroke} d="M75 37v22M65.5 42.5l19 11m-19 0 19-11" />
    </g>
    <path className={paint.fine} d="M63 67h24M63 71h24M63 75h24" />
  </>
);

/** A dial on its tapping. */
export const Instrument = ({ share = 0 }: DrawingProps) => (
  <>
    <rect className={paint.shade} x="43" y="80" width="14" height="12" rx="2" />
    <circle className={paint.metal} cx="50" cy="48" r="36" />
    <circle className={paint.glass} cx="50" cy="48" r="30" />
    <g transform="translate(50 48)">
      {[-120, -80, -40, 0, 40, 80, 120].map((angle) => (
        <path key={angle} className={paint.line} d="M0-25v5" transform={`rotate(${angle})`} />
      ))}
      <g className={paint.eased} style={{ transform: `rotate(${240 * share - 120}deg)` }}>
        <path className={paint.tinted} d="M0-24 4 6h-8z" />
      </g>
      <circle className={paint.metal} r="4" />
    </g>
  </>
);
