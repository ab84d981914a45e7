import styles from "./KsSkeleton.module.css";

interface Props {
  /** Any CSS width; as wide as allowed unless given. */
  width?: number | string;
  height: number;
  radius?: number;
  circle?: boolean;
}

// All placeholders on the page run on one clock, whenever they came: one band of light passes over them.
const joinSweep = (element: HTMLElement | null) => {
  for (const sweep of element?.getAnimations() ?? []) sweep.startTime = 0;
};

/** A placeholder for one thing that is being loaded. */
export const KsSkeleton = ({ width, height, radius = 10, circle = false }: Props) => (
  <div
    ref={joinSweep}
    className={styles.skeleton}
    style={{ width: circle ? height : width, height, borderRadius: circle ? "50%" : radius }}
  />
);
