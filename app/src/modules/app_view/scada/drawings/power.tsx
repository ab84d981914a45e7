/*
 * Draws electrical plant in a square of 100 by 100, without reading any props. What moves is
 * wrapped in Turning, which places its centre, so the blades and rays inside are drawn around 0,
 * 0.
 */
import paint from "./paint.module.css";
import { Blades, Turning } from "./parts";

/**
 * The sun sits in a group of its own, so whileOn applies to it and not to the panel. Its rays run
 * from 11 to 14 out, clear of the disc's radius of 7.
 */
export const SolarPanel = () => (
  <>
    <g className={`${paint.whileOn} ${paint.warm}`}>
      <Turning x={79} y={19} seconds={16}>
        <circle className={paint.solid} r="7" />
        <Blades count={8} className={paint.stroke} d="M0-11v-3" />
      </Turning>
    </g>
    <path className={paint.strut} d="M50 74v16M36 91h28" />
    <path className={paint.body} d="M19 34h62l14 42H5z" />
    <path className={paint.ribs} d="M15 47h70M10 61h80M34.5 34l-7 42M50 34v42m15.5-42 7 42" />
    <path className={paint.shine} d="m24 40-8 28" />
  </>
);

/**
 * The winding circles have a radius of 12 and centres 14 apart, so they overlap by 10. The second
 * one's glass covers part of the first, whose outline is therefore drawn again at the end to make
 * the rings interlock.
 */
export const Transformer = () => (
  <>
    {[32, 50, 68].map((x) => (
      <g key={x} transform={`translate(${x} 0)`}>
        <path className={paint.strut} d="M0 9v22" />
        <path className={paint.line} d="M-4 14h8M-5 19H5M-6 24H6" />
      </g>
    ))}
    <rect className={paint.shade} x="6" y="42" width="88" height="36" rx="3" />
    <path className={paint.fine} d="M11 46v28m5-28v28m68-28v28m5-28v28" />
    <rect className={paint.body} x="21" y="33" width="58" height="53" rx="4" />
    <rect className={paint.metal} x="17" y="29" width="66" height="6" rx="2" />
    <rect className={paint.shade} x="17" y="85" width="66" height="6" rx="2" />
    <circle className={paint.glass} cx="43" cy="60" r="12" />
    <circle className={paint.glass} cx="57" cy="60" r="12" />
    <circle className={paint.line} cx="43" cy="60" r="12" />
  </>
);

/**
 * The blades reach about 36.5 from a hub at y 39, which leaves 2.5 to the top edge; longer ones
 * would be cut off.
 */
export const WindTurbine = () => (
  <>
    <path className={paint.metal} d="m47 40-3 53h12l-3-53z" />
    <rect className={paint.shade} x="35" y="91" width="30" height="6" rx="2" />
    <Turning x={50} y={39} seconds={3.2}>
      <Blades count={3} className={paint.body} d="M-2 0v-35q2-3 3 0l6 25z" />
    </Turning>
    <circle className={paint.metal} cx="50" cy="39" r="5.5" />
  </>
);
