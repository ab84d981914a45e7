/*
 * Shows how far a set-up is as three milestones.
 */
import { S } from "@/generated/S";
import type { Step } from "../flow/Step";
import styles from "./Milestones.module.css";

/**
 * Several steps share a milestone: at `sending`, which is 1, the first two count as reached and
 * the second is current.
 */
const places = { join: 0, pin: 0, connecting: 0, stuck: 0, networks: 1, sending: 1, done: 2 };

/** The progress of a set-up. */
export const Milestones = ({ step }: { step: Step }) => (
  <ol className={styles.milestones}>
    {[S.pvConnect, S.wlWifi, S.done].map((name, place) => (
      <li
        key={name}
        data-reached={place <= places[step.at] || undefined}
        aria-current={place === places[step.at] ? "step" : undefined}
      >
        {name}
      </li>
    ))}
  </ol>
);
