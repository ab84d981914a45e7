/*
 * Draws machines as SVG in a square of 100 by 100. The components take no props, so on, share and
 * marks leave their markup unchanged; motion is left to Turning, Sliding, Fan and the classes of
 * the paint stylesheet. Later elements cover earlier ones, which makes the order inside a drawing
 * part of its look. Patterns that slide are clipped by Within, so that their ends stay out of
 * sight.
 */
import paint from "./paint.module.css";
import { Blades, Fan, Flanges, Sliding, Turning, Within } from "./parts";

/**
 * The body circle covers the middle of the flange bar, leaving only its two ends in view. Each
 * blade starts 4 from the centre and the hub has a radius of 4.5, so the hub must come last to
 * hide the blade roots.
 */
export const Pump = () => (
  <>
    <path className={paint.shade} d="M34 72 24 90h52L66 72z" />
    <rect className={paint.metal} x="18" y="88" width="64" height="6" rx="2" />
    <Flanges inset={3} />
    <circle className={paint.body} cx="50" cy="50" r="32" />
    <path className={paint.shine} d="M25 40a27 27 0 0 1 17-16" />
    <circle className={paint.glass} cx="50" cy="50" r="21" />
    <Turning x={50} y={50} seconds={1.1}>
      <Blades count={6} className={paint.stroke} d="M0-4Q9-7 7-15" />
    </Turning>
    <circle className={paint.metal} cx="50" cy="50" r="4.5" />
  </>
);

/** As on a wiring diagram. */
export const Motor = () => (
  <>
    <rect className={paint.shade} x="39" y="9" width="22" height="12" rx="3" />
    <path className={paint.shade} d="M30 76 24 91h52l-6-15z" />
    <circle className={paint.body} cx="50" cy="50" r="34" />
    <Turning x={50} y={50} seconds={2.4}>
      <Blades count={3} className={paint.shine} d="M0-28a28 28 0 0 1 21 9.5" />
    </Turning>
    <circle className={paint.glass} cx="50" cy="50" r="22" />
    <path className={paint.stroke} d="M40 59V41l10 13 10-13v18" />
  </>
);

/** As it stands on the floor. */
export const MotorPicture = () => (
  <>
    <rect className={paint.metal} x="80" y="45" width="17" height="10" rx="2" />
    <Within outline="M86 46h10v8H86z">
      <g transform="rotate(90 90 50)">
        <Sliding by={8} seconds={0.4}>
          <path className={paint.line} d="M78 40v20m8-20v20m8-20v20" />
        </Sliding>
      </g>
    </Within>
    <path className={paint.shade} d="m30 72-5 11h48l-5-11z" />
    <rect className={paint.metal} x="18" y="81" width="62" height="6" rx="2" />
    <rect className={paint.shade} x="36" y="15" width="26" height="14" rx="3" />
    <path
      className={paint.shade}
      d="M22 27H14a9 9 0 0 0-9 9v28a9 9 0 0 0 9 9h8zM74 30h5a5 5 0 0 1 5 5v30a5 5 0 0 1-5 5h-5z"
    />
    <path className={paint.fine} d="M11 38v24m5-26v28" />
    <rect className={paint.body} x="21" y="25" width="55" height="50" rx="5" />
    <path className={paint.ribs} d="M27 40h43M27 47h43M27 54h43M27 61h43M27 68h43" />
    <path className={paint.shine} d="M28 32h41" />
  </>
);

/**
 * The fan reaches down to y 48 while the tank starts at 44, so it has to be drawn after the tank
 * to stay whole. A corner radius of 19, half the tank's height of 38, makes its ends fully round.
 */
export const Compressor = () => (
  <>
    <path className={paint.strut} d="m26 80-3 11m51-11 3 11" />
    <rect className={paint.shade} x="55" y="20" width="22" height="26" rx="2" />
    <path className={paint.line} d="M51 26h30M51 32h30M51 38h30" />
    <rect className={paint.metal} x="53" y="13" width="26" height="7" rx="2" />
    <rect className={paint.body} x="6" y="44" width="88" height="38" rx="19" />
    <path className={paint.ribs} d="M24 45v36m52-36v36" />
    <path className={paint.shine} d="M52 52h18" />
    <Fan x={31} y={30} r={18} />
    <circle className={paint.glass} cx="50" cy="66" r="8" />
    <path className={paint.line} d="m50 66 3-4" />
  </>
);

/**
 * The rim is at y 32 and the lowest point at 90. Mixer uses it as glass, as clip and as outline,
 * which keeps the three congruent.
 */
const bowl = "M19 32v40q0 18 31 18t31-18V32z";

/**
 * The liquid runs down to y 92 with square corners and relies on the clip for the shape of the
 * bowl. Its surface dips from 46 at the walls to 53 at the shaft and does not follow share. The
 * outline comes after the liquid, which would otherwise cover its inner edge. The paddle is drawn
 * around 0, 0 in a translated group, at the foot of the shaft.
 */
export const Mixer = () => (
  <>
    <path className={paint.strut} d="m27 82-4 14m50-14 4 14" />
    <path className={paint.glass} d={bowl} />
    <Within outline={bowl}>
      <path className={paint.solid} opacity="0.35" d="M19 46q15 0 31 7 16-7 31-7v46H19z" />
    </Within>
    <path className={paint.line} d={bowl} />
    <path className={paint.strut} d="M50 26v46" />
    <g transform="translate(50 71)">
      <path className={`${paint.body} ${paint.stirs}`} d="M0 0-21-7V7L21-7V7z" />
    </g>
    <rect className={paint.shade} x="14" y="27" width="72" height="7" rx="3" />
    <rect className={paint.body} x="38" y="5" width="24" height="22" rx="4" />
    <path className={paint.ribs} d="M45 10v12m5-12v12m5-12v12" />
  </>
);

/**
 * The crates stand 40 apart, the same as the slide, so the end of a cycle looks like its start.
 * The crate at -24 begins hidden left of the window, which spans 6 to 94, and moves to 16, while
 * the one at 56 leaves for 96. Change the spacing and `by` together. The rollers share the period
 * of 1.8 seconds to keep pace with the crates.
 */
export const Conveyor = () => (
  <>
    <path className={paint.strut} d="M24 66v21m52-21v21M18 87h12m40 0h12M24 79h52" />
    <Within outline="M6 14h88v32H6z">
      <Sliding by={40} seconds={1.8}>
        {[-24, 16, 56].map((x) => (
          <g key={x} transform={`translate(${x} 23)`}>
            <rect className={paint.metal} width="25" height="21" rx="2" />
            <path className={paint.fine} d="M10 0v8h5V0" />
          </g>
        ))}
      </Sliding>
    </Within>
    <rect className={paint.body} x="3" y="45" width="94" height="23" rx="11.5" />
    {[15, 38, 62, 85].map((x) => (
      <Turning key={x} x={x} y={56.5} seconds={1.8}>
        <circle className={paint.glass} r="7" />
        <path className={paint.fine} d="M-7 0H7M0-7V7" />
      </Turning>
    ))}
  </>
);

/**
 * Spans x 21 to 95 and y 37 to 63, and serves as glass, clip and outline.
 */
const trough = "M21 37h74v26H21z";

/**
 * The flights repeat every 14, which is also the slide. The first spans x 6 to 15, left of the
 * trough, and arrives at 20 as the last moves from 90 to 104, beyond the right wall. Without those
 * spares a gap would show at one end before the cycle restarts.
 */
export const ScrewConveyor = () => (
  <>
    <path className={paint.strut} d="M32 63v22m-6 0h12M62 63v22m-6 0h12" />
    <path className={paint.metal} d="M20 15h34L44 37H30zM75 63h16l-3 14H78z" />
    <path className={paint.glass} d={trough} />
    <path className={paint.strut} d="M20 50h74" />
    <Within outline={trough}>
      <Sliding by={14} seconds={0.7}>
        {[6, 20, 34, 48, 62, 76, 90].map((x) => (
          <path key={x} className={paint.body} d={`M${x} 40q7 4 9 20q-7-4-9-20`} />
        ))}
      </Sliding>
    </Within>
    <path className={paint.line} d={trough} />
    <rect className={paint.body} x="3" y="39" width="18" height="22" rx="4" />
    <path className={paint.ribs} d="M7 45h10M7 50h10M7 55h10" />
  </>
);
