import { useId, type CSSProperties, type ReactNode } from "react";
import paint from "./paint.module.css";

/**
 * What a drawing shows. Each is 100 wide and hides its own middle: pipes run up to that point from behind, so its
 * inlet and outlet lie at half its height.
 */
export interface DrawingProps {
  readonly on: boolean;
  /** How full or how far open, from 0 to 1. */
  readonly share: number | undefined;
  /** Limits, on the scale of `share`. */
  readonly marks: readonly { readonly at: number; readonly color: string }[];
}

interface Moving {
  /** Of one round. */
  seconds: number;
  children: ReactNode;
}

const every = (seconds: number) => ({ "--period": `${seconds}s` }) as CSSProperties;

/** Its children are drawn around 0, 0. */
export const Turning = ({ x, y, seconds, children }: Moving & { x: number; y: number }) => (
  <g transform={`translate(${x} ${y})`}>
    <g className={paint.turns} style={every(seconds)}>
      {children}
    </g>
  </g>
);

/** For a pattern that repeats after `by`. */
export const Sliding = ({ by, seconds, children }: Moving & { by: number }) => (
  <g className={paint.slides} style={{ ...every(seconds), "--by": `${by}px` } as CSSProperties}>
    {children}
  </g>
);

/** One blade, so many times around 0, 0. */
export const Blades = ({
  count,
  d,
  className,
}: {
  count: number;
  d: string;
  className?: string | undefined;
}) =>
  Array.from({ length: count }, (_, blade) => (
    <path key={blade} className={className} d={d} transform={`rotate(${(blade * 360) / count})`} />
  ));

export const Within = ({ outline, children }: { outline: string; children: ReactNode }) => {
  const id = useId();
  return (
    <>
      <clipPath id={id}>
        <path d={outline} />
      </clipPath>
      <g clipPath={`url(#${id})`}>{children}</g>
    </>
  );
};

/** A fan behind its guard. */
export const Fan = ({ x, y, r }: { x: number; y: number; r: number }) => (
  <g transform={`translate(${x} ${y}) scale(${r / 16})`}>
    <circle className={paint.glass} r="16" />
    <Turning x={0} y={0} seconds={0.9}>
      <Blades count={4} className={paint.solid} d="M0 0C-7-5-5-13 1-13S6-5 0 0" />
    </Turning>
    <circle className={paint.metal} r="2.5" />
  </g>
);

/** The two ends of what is built into a line. */
export const Flanges = ({ inset = 8 }: { inset?: number }) => (
  <>
    <rect className={paint.metal} x={inset + 2} y="43" width={96 - 2 * inset} height="14" />
    <rect className={paint.shade} x={inset} y="36" width="6" height="28" rx="2" />
    <rect className={paint.shade} x={94 - inset} y="36" width="6" height="28" rx="2" />
  </>
);

export const Steam = ({ x, y }: { x: number; y: number }) => (
  <g className={paint.whileOn} transform={`translate(${x} ${y})`}>
    <g className={paint.rises} style={every(2)}>
      <path className={paint.line} opacity="0.6" d="M-8 0q-4-3 0-6t0-6M0-1q-4-3 0-6t0-6M8 0q-4-3 0-6t0-6" />
    </g>
  </g>
);
