import { useEffect, useState, type PointerEvent, type ReactNode } from "react";
import chart from "@/widgets/chart/Chart.module.css";
import styles from "./TouchTips.module.css";

interface Props {
  /** The words for the part whose `data-place` is this. */
  tipOf: (place: number) => string | undefined;
  children: ReactNode;
}

/** A finger covers what it points at: the words stay a moment after it has left. */
const linger = 2500;

const pointedAt = ({ currentTarget: frame, clientX, clientY }: PointerEvent<HTMLElement>) => {
  // The event of a finger that moves names the part where it came down.
  const part = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>("[data-place]");
  if (!part || !frame.contains(part)) return undefined;
  const [outer, inner] = [frame.getBoundingClientRect(), part.getBoundingClientRect()];
  // A dashboard may be scaled.
  const zoom = outer.width / frame.offsetWidth;
  return {
    place: Number(part.dataset["place"]),
    room: frame.offsetWidth,
    box: {
      left: (inner.left - outer.left) / zoom,
      top: (inner.top - outer.top) / zoom,
      width: inner.width / zoom,
      height: inner.height / zoom,
    },
  };
};

/** Marks the bar or the cell under the finger and tells what it stands for. */
export const TouchTips = ({ tipOf, children }: Props) => {
  const [pointed, setPointed] = useState<ReturnType<typeof pointedAt>>();
  const [isLifted, setLifted] = useState(false);
  const tip = pointed && tipOf(pointed.place);

  useEffect(() => {
    if (!isLifted) return;
    const timer = setTimeout(() => setPointed(undefined), linger);
    return () => clearTimeout(timer);
  }, [isLifted]);

  const follow = (event: PointerEvent<HTMLElement>) => {
    const now = pointedAt(event);
    setLifted(false);
    if (now && now.place !== pointed?.place) setPointed(now);
  };

  return (
    <div
      className={styles.frame}
      onPointerDown={follow}
      onPointerMove={follow}
      onPointerCancel={() => setPointed(undefined)}
      onPointerLeave={({ pointerType }) =>
        pointerType === "mouse" ? setPointed(undefined) : setLifted(true)
      }
    >
      {children}
      {pointed && tip && (
        <>
          <i className={styles.mark} style={pointed.box} />
          <bdi
            className={`${chart.tip} ${styles.tip}`}
            style={{
              top: pointed.box.top,
              translate: `clamp(0px, ${pointed.box.left + pointed.box.width / 2}px - 50%, ${pointed.room}px - 100%) calc(-100% - 6px)`,
            }}
          >
            <b>{tip}</b>
          </bdi>
        </>
      )}
    </div>
  );
};
