/*
 * Draws one frame of the mascot as an SVG, purely from the pose it is given. The small functions
 * at the top turn mood, phase and sound levels into height, glow and chest light, and `Figure`
 * places legs, arms, body and head accordingly. It keeps no time of its own, so the same pose
 * gives the same picture.
 */
import { useId } from "react";
import { Head } from "./Head";
import { Arms, Legs } from "./Limbs";
import { colors, headY, torsoTop, type Pose } from "./Pose";

const { sin, abs, PI } = Math;

/**
 * Positive values move the figure down. When it is happy, `abs` turns the six waves of a cycle
 * into twelve hops of up to 9 units.
 */
const bobOf = ({ mood, t, listen }: Pose) =>
  sin(t) +
  (mood === "happy" ? -9 * abs(sin(6 * t)) : mood === "sad" ? 3 : mood === "listening" ? -2 * listen : 0);

const glowOf = ({ mood, t, listen, talk }: Pose) =>
  mood === "listening" ? 0.5 * listen + 0.35 : mood === "speaking" ? 0.3 * talk + 0.35 : 0.06 * sin(t) + 0.22;

/**
 * When thinking, the opacity swings between 0.4 and 1; otherwise it stays near 0.55, or follows
 * the voice.
 */
function chestLightOf({ mood, t, listen }: Pose) {
  if (mood === "listening") return { color: colors.green, opacity: 0.5 * listen + 0.5 };
  if (mood === "thinking") return { color: colors.teal, opacity: (0.5 * sin(6 * t) + 0.5) * 0.6 + 0.4 };
  return { color: mood === "sad" ? colors.red : colors.teal, opacity: 0.2 * sin(2 * t) + 0.55 };
}

/** Looks like a blurred disc, and costs far less at every frame. */
const Haze = ({ id, color }: { id: string; color: string }) => (
  <radialGradient id={id}>
    {[1, 0.99, 0.96, 0.78, 0.38, 0.08, 0].map((opacity, step) => (
      <stop key={opacity} offset={step / 6} stopColor={color} stopOpacity={opacity} />
    ))}
  </radialGradient>
);

export function Figure(pose: Pose) {
  const { mood, t, poke } = pose;
  const id = useId();
  // Two full waves that fade out as `poke` goes to 1. At 0.125 the value is 0.12 * 0.875 = 0.105,
  // so the figure is 1.105 times as wide and 0.895 times as high. At 0 it has no effect.
  const squash = sin(poke * 4 * PI) * 0.12 * (1 - poke);
  const nod = mood === "speaking" ? 1.2 * sin(5 * t) : 0;
  const light = chestLightOf(pose);
  // The gradient ids start with `id`, so that two figures on a page don't use each other's
  // colours.
  const skin = `url(#${id}skin)`;

  return (
    <svg viewBox="-50 0 100 118" aria-hidden strokeLinecap="round">
      <linearGradient id={`${id}skin`} x2="0" y2="1">
        <stop stopColor={colors.blue} />
        <stop offset="1" stopColor={colors.violet} />
      </linearGradient>
      <Haze id={`${id}glow`} color={mood === "sad" ? colors.red : colors.blue} />
      <Haze id={`${id}halo`} color={light.color} />

      <circle cy={0.44 * 118} r={78} fill={`url(#${id}glow)`} opacity={glowOf(pose) / 2} />
      <g transform={`translate(0 ${59 + bobOf(pose)}) scale(${1 + squash} ${1 - squash}) translate(0 -59)`}>
        <Legs {...pose} />
        <Arms {...pose} />
        <rect x={-15} y={torsoTop} width={30} height={30} rx={10} fill={skin} />
        <g transform={`translate(0 ${torsoTop + 0.42 * 30})`}>
          <circle r={5.5} opacity={0.18} />
          <circle r={9} fill={`url(#${id}halo)`} opacity={light.opacity / 2} />
          <circle r={4.2} fill={light.color} opacity={light.opacity} />
        </g>
        <g transform={`translate(0 ${headY + nod}) rotate(${mood === "sad" ? (-0.12 * 180) / PI : 0})`}>
          <Head {...pose} skin={skin} />
        </g>
      </g>
    </svg>
  );
}
