/*
 * Draws the arms and legs, each as a single shape for the right side that `scale` mirrors for the
 * left. `armOf` chooses elbow and hand by mood, and `Arms` bends a curve between them.
 */
import { colors, torsoTop, type Pose } from "./Pose";

const { sin } = Math;

/** Of the right arm, from its shoulder; the left one is mirrored. */
type Arm = readonly [elbowX: number, elbowY: number, handX: number, handY: number];

const hanging = (sway: number): Arm => [8, 6, 7 + sway, 17];

/**
 * The return type makes the compiler ask for a case when a mood is added.
 */
function armOf({ mood, t, talk, listen }: Pose, side: 1 | -1): Arm {
  const isRight = side === 1;
  switch (mood) {
    case "listening":
      return isRight ? [17, -4, 10, -19] : hanging(4 * listen);
    case "thinking":
      return isRight ? [15, 9, 1.5, -6] : hanging(0);
    case "speaking": {
      // Mirroring leaves y alone, so `side` makes one hand rise while the other sinks.
      const gesture = side * sin(5 * t) * (3 + 5 * talk);
      return [8, 10, 15, 6 + gesture];
    }
    case "happy":
      return [13, -3, 15 + 2.5 * side * sin(12 * t), -17];
    case "sad":
      return [4, 8, 3, 21];
    case "idle":
      // Waves only in the last 1.4 seconds or so of the eight-second cycle.
      return isRight && t > 5.2 ? [13, 0, 15 + 4 * sin(12 * t), -14] : hanging(1.5 * side * sin(2 * t));
  }
}

const sides = [-1, 1] as const;

export const Arms = (pose: Pose) =>
  sides.map((side) => {
    const [elbowX, elbowY, handX, handY] = armOf(pose, side);
    return (
      <g key={side} transform={`scale(${side} 1) translate(15.6 ${torsoTop + 8})`}>
        <path
          d={`M-1 0Q${elbowX} ${elbowY} ${handX} ${handY}`}
          fill="none"
          stroke={colors.violet}
          strokeWidth={5}
        />
        <circle cx={handX} cy={handY} r={3.8} fill={colors.blue} />
      </g>
    );
  });

export const Legs = ({ mood, t }: Pose) =>
  sides.map((side) => {
    // From -24 to 4 degrees, with one leg out while the other is in.
    const kick = mood === "happy" ? side * sin(6 * t) * 14 - 10 : 0;
    return (
      <g key={side} transform={`scale(${side} 1) translate(7 ${torsoTop + 29}) rotate(${kick})`}>
        <path d="M0 0V12" stroke={colors.violet} strokeWidth={5.5} />
        <ellipse cx={1} cy={13} rx={5.5} ry={3.2} fill={colors.blue} />
      </g>
    );
  });
