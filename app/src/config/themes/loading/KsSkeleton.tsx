import styles from "./KsSkeleton.module.css";

interface Props {
  /** Any CSS width; as wide as allowed unless given. */
  width?: number | string;
  height: number;
  radius?: number;
}

/** How far the leaning band moves sideways for each pixel down. */
const lean = Math.tan(0.36);

let arrived: HTMLElement[] = [];

// One band of light passes over all placeholders on the page, whenever they came: each is told its place in the
// window, and all run on one clock.
const joinSweep = () => {
  const placed = arrived
    .filter(({ isConnected }) => isConnected)
    .map((element) => ({ element, box: element.getBoundingClientRect() }));
  arrived = [];
  for (const { element, box } of placed) {
    // What is further down the page will be scrolled into the window.
    const middle = (box.top + box.height / 2) % window.innerHeight;
    element.style.setProperty("--place", `${Math.round(box.left + middle * lean)}px`);
    element.dataset["swept"] = "";
  }
  // Only now, because asking for animations makes the engine compute all styles that have changed.
  const sweeps = placed.flatMap(({ element }) => element.getAnimations({ subtree: true }));
  for (const sweep of sweeps) sweep.startTime = 0;
};

// Measured together, so that the engine lays out only once, and a moment later, so that no page opens later for it.
// Cached content has replaced its placeholders by then.
const arrive = (element: HTMLElement | null) => {
  if (element && arrived.push(element) === 1) setTimeout(joinSweep, 500);
};

/** A placeholder for one thing that is being loaded. */
export const KsSkeleton = ({ width, height, radius = 10 }: Props) => (
  <div ref={arrive} className={styles.skeleton} style={{ width, height, borderRadius: radius }} />
);
