import { useRef, type ReactNode } from "react";
import type { Icon } from "@/config/themes";
import { tick } from "@/platform/haptics";
import styles from "./Swipeable.module.css";
import { useSwipe } from "./useSwipe";

interface SwipeAction {
  label: string;
  icon: Icon;
  /** Dark enough for white text. */
  color: string;
  onTap: () => void;
}

interface Props {
  /** Uncovered at the start of the line, by a drag toward its end. */
  start?: SwipeAction | undefined;
  end?: SwipeAction | undefined;
  children: ReactNode;
}

/** A card with an action under either side. A swipe is a short cut: offer the same by a button, too. */
export const Swipeable = ({ start, end, children }: Props) => {
  const row = useRef<HTMLDivElement>(null);
  const { side, close, handlers } = useSwipe(row, { start: Boolean(start), end: Boolean(end) });
  const action = side && { start, end }[side];

  return (
    <div ref={row} className={styles.row} data-side={side} {...handlers}>
      {action && (
        <button
          type="button"
          className={styles.action}
          style={{ backgroundColor: action.color }}
          data-swipe-action
          onClick={() => {
            tick();
            close();
            action.onTap();
          }}
        >
          <action.icon aria-hidden />
          {action.label}
        </button>
      )}
      <div className={styles.card}>{children}</div>
    </div>
  );
};
