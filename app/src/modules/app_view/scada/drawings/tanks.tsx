/*
 * Draws containers whose level follows share and whose limits appear as dashed lines. Each
 * component hands its props to Content with an outline and the heights for full and empty, then
 * adds supports before it and lids or fittings after it, so those stay visible at any level.
 * Content clips the filling to the outline, which lets one wide wave or heap fit every shape. The
 * prop on arrives too but isn't read.
 */
import paint from "./paint.module.css";
import { Sliding, Within, type DrawingProps } from "./parts";

interface Hollow extends DrawingProps {
  /**
   * Path data of a closed shape, used for the glass, the clip and the line on top.
   */
  outline: string;
  /** Where the content stands when it is full, and when it is empty. */
  top: number;
  /**
   * Greater than `top`, as y grows downwards.
   */
  bottom: number;
  /** Bulk goods lie in a heap. */
  isDry?: boolean;
}

/**
 * Four waves of 50 run from x -50 to 150. A slide by 50 either way therefore still covers 0 to 100
 * and ends on the same pattern. The depth of 150 fills the container below even the highest level.
 */
const waves = `M-50 0${"q12.5-3 25 0t25 0".repeat(4)}v150H-50z`;
/**
 * The peak lies 4 above the level and the sides 6 below it.
 */
const heap = "M0 6 50-4l50 10v150H0z";

/** A container, cut open to show its level and its limits. */
const Content = ({ outline, top, bottom, isDry = false, share, marks }: Hollow) => {
  // With Tank's 29 and 128, a share of 0.5 gives 78.5. Level and limits both use this, so equal
  // shares line up. Nothing is clamped, but the clip hides what leaves the outline.
  const heightOf = (part: number) => bottom - part * (bottom - top);
  // A share of 0 or undefined puts the filling 6 below the bottom. At the bottom itself, the wave
  // crests and the heap's peak of 4 would still show.
  return (
    <>
      <path className={paint.glass} d={outline} />
      <Within outline={outline}>
        <g
          className={paint.eased}
          style={{ transform: `translateY(${share ? heightOf(share) : bottom + 6}px)` }}
        >
          {isDry ? (
            <path className={paint.tinted} d={heap} />
          ) : (
            <>
              <Sliding by={-50} seconds={7}>
                <path className={paint.tinted} opacity="0.4" d={waves} transform="translate(20 -2)" />
              </Sliding>
              <Sliding by={50} seconds={5}>
                <path className={paint.tinted} opacity="0.85" d={waves} />
              </Sliding>
            </>
          )}
        </g>
        {marks.map(({ at, color }) => (
          <path
            key={color}
            d={`M0 ${heightOf(at)}h100`}
            stroke={color}
            strokeWidth="1.5"
            strokeDasharray="3 4"
          />
        ))}
      </Within>
      <path className={paint.line} d={outline} />
    </>
  );
};

/**
 * The lid and the base come after Content to cover its outline at y 26 and 128.
 */
export const Tank = (props: DrawingProps) => (
  <>
    <rect className={paint.shade} x="42" y="5" width="16" height="9" rx="2" />
    <Content {...props} outline="M10 26h80v102H10z" top={29} bottom={128} />
    <path className={paint.metal} d="M7 27q10-16 43-16t43 16z" />
    <path className={paint.shine} d="M18 38v78" />
    <path className={paint.fine} d="M80 53h10M84 41h6M84 66h6M80 78h10M84 91h6M80 103h10M84 116h6" />
    <rect className={paint.shade} x="5" y="127" width="90" height="8" rx="3" />
  </>
);

/**
 * The stand is drawn first, so the bowl covers the tops of its legs.
 */
export const OverheadTank = (props: DrawingProps) => (
  <>
    <path className={paint.fine} d="m25 84 54 24H21l54-24M21 108l62 25M79 108l-62 25" />
    <path className={paint.strut} d="m26 80-9 54m57-54 9 54M11 135h12m54 0h12" />
    <rect className={paint.metal} x="46" y="80" width="8" height="55" />
    <Content {...props} outline="M12 22h76v46q0 12-12 12H24q-12 0-12-12z" top={25} bottom={80} />
    <path className={paint.metal} d="M7 23 50 5l43 18z" />
    <path className={paint.shine} d="M20 32v34" />
    <rect className={paint.shade} x="16" y="79" width="68" height="6" rx="2" />
  </>
);

/**
 * The pit leaves walls of 7 on the left, right and bottom of the shaded block. Ladder, pipe and
 * pump follow Content, so the water doesn't cover them.
 */
export const SumpTank = (props: DrawingProps) => (
  <>
    <path
      className={paint.fine}
      d="m2 42 7-7M2 62l7-7M2 82l7-7M2 102l7-7M2 122l7-7m82-73 7-7m-7 27 7-7m-7 27 7-7m-7 27 7-7m-7 27 7-7"
    />
    <path className={paint.shade} d="M2 22h96v8h-8v102H10V30H2z" />
    <Content {...props} outline="M17 30h66v95H17z" top={33} bottom={125} />
    <path className={paint.fine} d="M24 30v74m10-74v74M24 42h10M24 54h10M24 66h10M24 78h10M24 90h10" />
    <path className={paint.strut} d="M68 108V16q0-5 5-5h11" />
    <rect className={paint.metal} x="60" y="106" width="16" height="15" rx="3" />
    <rect className={paint.metal} x="20" y="17" width="28" height="6" rx="2" />
  </>
);

/**
 * Full is 5 below the rim, not 3 as in Tank, because the heap's peak rises 4: it ends at y 25,
 * just under the rim at 24. Share sets a height, not a volume, in the cone too.
 */
export const Silo = (props: DrawingProps) => (
  <>
    <path className={paint.strut} d="M18 90v45m64-45v45M12 135h12m52 0h12" />
    <rect className={paint.shade} x="43" y="118" width="14" height="10" rx="2" />
    <Content {...props} isDry outline="M16 24h68v66l-28 30H44L16 90z" top={29} bottom={120} />
    <path className={paint.fine} d="M16 46h68M16 68h68M16 90h68" />
    <path className={paint.shine} d="M24 33v50" />
    <rect className={paint.shade} x="45" y="3" width="10" height="8" rx="2" />
    <path className={paint.metal} d="M13 25 44 8h12l31 17z" />
  </>
);

/**
 * The curves reach only three quarters of the way to their control points, so the domes end at
 * about y 15.75 and 124.25. That is why full and empty are 18 and 124.
 */
export const Vessel = (props: DrawingProps) => (
  <>
    <path className={paint.strut} d="m28 116-6 19m50-19 6 19M16 135h12m44 0h12" />
    <path className={paint.metal} d="M45 8h10v10H45z" />
    <rect className={paint.shade} x="40" y="4" width="20" height="5" rx="2" />
    <Content {...props} outline="M16 42c0-35 68-35 68 0v56c0 35-68 35-68 0z" top={18} bottom={124} />
    <path className={paint.shine} d="M24 52v36" />
    <rect className={paint.metal} x="12" y="39" width="76" height="5" rx="2" />
    <rect className={paint.metal} x="12" y="96" width="76" height="5" rx="2" />
  </>
);

/**
 * The floor slopes from y 64 to 77, so a low level leaves the shallow end dry: a share of 0.2
 * stands at 68.2.
 */
export const Pool = (props: DrawingProps) => (
  <>
    <path className={paint.shade} d="M2 28h96v7h-4v38q0 10-10 10H54L14 70q-8-2-8-10V35H2z" />
    <Content {...props} outline="M12 28h76v43q0 6-6 6H55L16 64q-4-1-4-5z" top={33} bottom={77} />
    <path
      className={paint.line}
      d="M66 64V20a6 6 0 0 1 12 0M77 64V25a7 7 0 0 1 14 0v3M66 38h11M66 47h11M66 56h11"
    />
  </>
);
