/*
 * Draws the mascot's head with antenna, ears, face, eyes and mouth, in coordinates whose origin is
 * the middle of the head. `Head` sets the parts that exist twice by going through `sides`, and
 * leaves the changing expression to `Eye` and `Mouth`. Later shapes cover earlier ones, so the
 * order of the elements matters: the ears have to come before the skin, and the skin before the
 * plate.
 */
import { colors, headRadius as r, type Pose } from "./Pose";

const { sin, cos, max } = Math;
const sides = [-1, 1] as const;

// As styles, since an attribute can't follow the theme.
const filled = { fill: colors.features };
const drawn = { fill: "none", stroke: colors.features, strokeWidth: 1.3 };
const plate = { fill: colors.plate };

/** Around its own centre. */
export function Head({ skin, ...pose }: Pose & { skin: string }) {
  const { mood, t } = pose;
  // Swings from 0 to 1 while thinking. Otherwise it is fixed at 0.6, which gives the antenna's
  // light a radius of 1.9 + 0.78 = 2.68.
  const pulse = mood === "thinking" ? 0.5 * sin(6 * t) + 0.5 : 0.6;
  return (
    <>
      <path d={`M0 ${-r}V${-1.34 * r}`} stroke={colors.violet} strokeWidth={1.8} />
      <circle cy={-1.34 * r - 1} r={1.9 + 1.3 * pulse} fill={colors.teal} opacity={0.6 + 0.4 * pulse} />
      {sides.map((side) => (
        <ellipse
          key={side}
          cx={side * (r + (mood === "listening" ? 1.6 : 0.3))}
          rx={3}
          ry={5}
          fill={colors.violet}
        />
      ))}
      <circle r={r} fill={skin} />
      <circle cy={0.05 * r} r={0.8 * r} style={plate} />
      {sides.map((side) => (
        <g key={side}>
          <ellipse
            cx={side * 0.46 * r}
            cy={4.6}
            rx={2.6}
            ry={1.8}
            fill={colors.pink}
            opacity={mood === "happy" ? 0.5 : 0.28}
          />
          <Eye {...pose} side={side} />
        </g>
      ))}
      <Mouth {...pose} />
    </>
  );
}

function Eye({ mood, t, blink, side }: Pose & { side: 1 | -1 }) {
  // Where the eyes look, as a shift of both in the same direction: up and aside when thinking, and
  // slowly wandering in the moods without a case of their own.
  const [x, y] =
    mood === "listening"
      ? [0, 0.8]
      : mood === "thinking"
        ? [1.5, -1.7]
        : [0.9 * sin(0.7 * t), 0.5 * cos(0.5 * t)];
  const size = mood === "listening" ? 1.18 : 1;
  // Half a blink leaves 3.1 * 0.5 = 1.55. A full one would leave 0, so the minimum of 0.35 keeps a
  // closed eye visible as a line. Happy eyes are arcs and don't blink.
  const height = max(0.35, 3.1 * size * (mood === "sad" ? 0.55 : 1) * (1 - blink));
  return (
    <g transform={`translate(${side * 0.32 * r + x} ${y - 1.6})`}>
      {mood === "happy" ? (
        <path d="M-2.5 1Q0 -3.4 2.5 1" style={drawn} />
      ) : (
        <>
          <ellipse rx={2.2 * size} ry={height} style={filled} />
          {blink < 0.5 && <circle cx={0.7} cy={-0.38 * height} r={0.7} style={plate} />}
        </>
      )}
      {mood === "sad" && <path d={`M${side * 2.6} -3.2L${side * -2} -5`} style={drawn} />}
    </g>
  );
}

function Mouth({ mood, talk }: Pose) {
  switch (mood) {
    case "idle":
      return <path d="M-3 6.4Q0 8.8 3 6.4" style={drawn} />;
    case "listening":
      return <path d="M-3.6 6.4Q0 10.6 3.6 6.4" style={drawn} />;
    case "thinking":
      return <circle cx={2.4} cy={7.6} r={1.4} style={drawn} />;
    case "happy":
      return <path d="M-5 5H5A5 5.6 0 0 1 -5 5" style={filled} />;
    case "sad":
      return <path d="M-3.2 9Q0 5.8 3.2 9" style={drawn} />;
    case "speaking": {
      // From 2.8 by 0.6 when silent to 4 by 3.8 at full level. The tongue is measured from these,
      // so it stays in the lower part of the mouth.
      const [width, height] = [2.8 + 1.2 * talk, 0.6 + 3.2 * talk];
      return (
        <>
          <ellipse cy={7.8} rx={width} ry={height} style={filled} />
          <ellipse cy={7.8 + 0.5 * height} rx={0.6 * width} ry={0.42 * height} fill={colors.pink} />
        </>
      );
    }
  }
}
