/*
 * Draws valves in a square of 100 by 100, with the line running through at y 50. The moving part
 * of each sits in an eased group whose CSS transform is worked out from the props, so a new state
 * changes one transform and no shapes. Those parts are drawn around 0, 0 inside a translated group
 * where they rotate, which makes the pivot the origin.
 */
import paint from "./paint.module.css";
import { Flanges, type DrawingProps } from "./parts";

/**
 * The path crosses itself at 50, 50, so a single outline gives two triangles that meet at the
 * centre. The valves built on it each cover that point with a circle.
 */
const BowTie = () => (
  <>
    <Flanges />
    <path className={paint.body} d="M17 31v38l66-38v38z" />
    <path className={paint.shine} d="m23 41 8 5" />
  </>
);

/** A gate valve: its stem stands out while it is open. */
export const Valve = ({ on }: DrawingProps) => (
  <>
    <BowTie />
    <g className={paint.eased} style={{ transform: `translateY(${on ? 0 : 10}px)` }}>
      <path className={paint.strut} d="M50 38V14" />
      <rect className={paint.body} x="31" y="10" width="38" height="7" rx="3.5" />
    </g>
    <path className={paint.shade} d="M44 34h12v16H44z" />
    <circle className={paint.metal} cx="50" cy="50" r="8" />
  </>
);

/** Its lever lies along the line while it is open, and across it while it is shut. */
export const BallValve = ({ on }: DrawingProps) => (
  <>
    <BowTie />
    <circle className={paint.metal} cx="50" cy="50" r="18" />
    <g transform="translate(50 50)">
      <g className={paint.eased} style={{ transform: `rotate(${on ? 0 : -90}deg)` }}>
        <rect className={paint.shade} x="-6" y="-4" width="30" height="8" rx="4" />
        <rect className={paint.glass} x="18" y="-5" width="24" height="10" rx="5" />
      </g>
    </g>
    <circle className={paint.glass} cx="50" cy="50" r="6" />
  </>
);

/**
 * Without a share, on stands in as 1 or 0; `??` keeps a real share of 0, even while on is true.
 * The indicator rises by 11 times that: at 0.5 its top moves from y 36 to 30.5, and at 1 it spans
 * 25 to 30, just below the bar that ends at 23.
 */
export const ControlValve = ({ on, share }: DrawingProps) => (
  <>
    <BowTie />
    <path className={paint.strut} d="M50 50V20" />
    <g className={paint.eased} style={{ transform: `translateY(${-11 * (share ?? Number(on))}px)` }}>
      <rect className={paint.glass} x="43" y="36" width="14" height="5" rx="2" />
    </g>
    <path className={paint.body} d="M28 19q2-15 22-15t22 15z" />
    <rect className={paint.shade} x="24" y="18" width="52" height="5" rx="2.5" />
    <circle className={paint.metal} cx="50" cy="50" r="7" />
  </>
);

/** The flow lifts its flap. */
export const CheckValve = ({ on }: DrawingProps) => (
  <>
    <Flanges />
    <rect className={paint.shade} x="36" y="22" width="28" height="10" rx="2" />
    <rect className={paint.body} x="20" y="30" width="60" height="40" rx="12" />
    <rect className={paint.glass} x="28" y="37" width="44" height="26" rx="7" />
    <g transform="translate(42 39)">
      <g className={paint.eased} style={{ transform: `rotate(${on ? -58 : 0}deg)` }}>
        <path className={paint.strut} d="M0 0v22" />
      </g>
      <circle className={paint.metal} r="3" />
    </g>
    <path className={paint.stroke} d="M34 82h32m-7-6 7 6-7 6" />
  </>
);
