import {
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  type PointerEvent,
  type ReactNode,
  type Ref,
} from "react";
import { KsMotion } from "@/config/themes";
import styles from "./PullUp.module.css";

export interface PullUpHandle {
  /** Collapses if it hides the middle of the map. Returns the pixels that it still covers at each edge. */
  makeRoom(): Partial<Record<"left" | "right" | "bottom", number>>;
}

/** Shares of the map's height. The style sheet has the least and the most, too. */
const [least, atRest, most] = [0.1, 0.18, 0.6];

const pixelsOf = (box: HTMLElement, share: number) => (box.clientHeight / most) * share;

/** On a wide map the list stands at the side, and starts open. */
const isBeside = (box: HTMLElement) => box.clientWidth < box.parentElement!.clientWidth / 2;

/**
 * A list that is pulled up over the map, its parent. It is a scroll container that begins with empty space: so native
 * scrolling moves it with the finger, and the same gesture goes on through the list once it is fully open.
 */
export const PullUp = ({
  ref,
  title,
  children,
}: {
  ref: Ref<PullUpHandle>;
  title: string;
  children: ReactNode;
}) => {
  const box = useRef<HTMLElement>(null);
  const grip = useRef<number>(undefined);

  useLayoutEffect(() => {
    box.current!.scrollTop = pixelsOf(box.current!, (isBeside(box.current!) ? most : atRest) - least);
  }, []);

  useImperativeHandle(ref, () => ({
    makeRoom() {
      const { clientWidth, scrollTop } = box.current!;
      if (isBeside(box.current!))
        return { [box.current!.matches(":dir(rtl)") ? "right" : "left"]: clientWidth };
      const top = Math.min(scrollTop, pixelsOf(box.current!, atRest - least));
      box.current!.scrollTo({ top, behavior: KsMotion.still() ? "instant" : "smooth" });
      return { bottom: pixelsOf(box.current!, least) + top };
    },
  }));

  // Dragging with a mouse doesn't scroll by itself.
  const take = ({ pointerType, pointerId, clientY, currentTarget }: PointerEvent) => {
    if (pointerType !== "mouse") return;
    currentTarget.setPointerCapture(pointerId);
    grip.current = clientY + Math.min(box.current!.scrollTop, pixelsOf(box.current!, most - least));
  };
  const drag = ({ clientY }: PointerEvent) => {
    if (grip.current !== undefined)
      box.current!.scrollTop = Math.min(grip.current - clientY, pixelsOf(box.current!, most - least));
  };

  return (
    <section ref={box} className={styles.box} aria-label={title}>
      <div className={styles.sheet}>
        <h2 onPointerDown={take} onPointerMove={drag} onLostPointerCapture={() => (grip.current = undefined)}>
          {title}
        </h2>
        {children}
      </div>
    </section>
  );
};
