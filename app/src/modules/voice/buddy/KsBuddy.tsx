import { useEffect, useState } from "react";
import { shallow } from "zustand/shallow";
import { KsMotion } from "@/config/themes";
import { Figure } from "./Figure";
import styles from "./KsBuddy.module.css";
import { createMotion, type KsBuddyMood, type Levels } from "./Pose";

interface Props {
  mood: KsBuddyMood;
  /** Read in every frame. The owner changes them in place, without rendering again. */
  levels: Levels;
  label: string;
  onPoke: () => void;
}

/** The mascot, which is also the button to talk. `--buddy-size` is its width. */
export function KsBuddy({ mood, levels, label, onPoke }: Props) {
  const [motion] = useState(() => createMotion(performance.now()));
  const [frame, setFrame] = useState({ t: 0, blink: 0, poke: 0, ...levels });

  const [poked, setPoked] = useState(0);

  useEffect(() => {
    let before = 0;
    if (poked) motion.poke(poked);
    let request = requestAnimationFrame(function draw() {
      const moving = motion.at(performance.now(), KsMotion.still());
      // While nobody speaks, the animation stops at the end of its cycle.
      const isOver = moving.t < before || KsMotion.still();
      const rests = mood === "idle" && isOver && !moving.poke && !levels.talk && !levels.listen;
      const next = { ...moving, ...(rests && { t: 0, blink: 0 }), ...levels };
      before = moving.t;
      setFrame((last) => (shallow(last, next) ? last : next));
      if (rests) motion.rest();
      else request = requestAnimationFrame(draw);
    });
    return () => cancelAnimationFrame(request);
  }, [motion, levels, mood, poked]);

  const poke = () => {
    setPoked(performance.now());
    onPoke();
  };

  return (
    <button type="button" className={styles.buddy} aria-label={label} data-mood={mood} onClick={poke}>
      <Figure mood={mood} {...frame} />
    </button>
  );
}
