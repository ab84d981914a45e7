import {
  isValidElement,
  useEffect,
  useRef,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type RefObject,
} from "react";
import { S } from "@/generated/S";
import { useBackKey } from "@/utils/useBackKey";
import { DetailPane } from "../bars/useBack";
import { focusWhenThere } from "../focus/focusWhenThere";
import { giveFocus } from "../focus/keepFocus";
import { useSplitView } from "../layout";
import styles from "./KsSplitView.module.css";

interface Props {
  /** The list, as a whole page with its header. */
  children: ReactNode;
  /** The page of what is chosen, keyed by its id. */
  detail: ReactNode;
  /** Until something is chosen: a KsEmptyState. Without it the list has the whole width, as there is nothing to choose. */
  hint: ReactNode;
  /** Nothing is chosen any more. */
  onLeave: () => void;
}

/**
 * A list with its detail beside it, each scrolling by itself. Without enough room only the list is shown:
 * `useSplitView` says whether a tap chooses or opens a page. What was open when a tablet is turned stays open.
 */
export const KsSplitView = ({ children, detail, hint, onLeave }: Props) => {
  const isSplit = useSplitView();
  const { list, pane, onClick, onKeyDown } = useWayAcross(isValidElement(detail) ? detail.key : null);
  if (!isSplit && !detail) return children;
  return (
    <div className={styles.split}>
      {isSplit && (
        // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- Its rows are what is clicked.
        <div key="list" ref={list} className={styles.pane} onClick={onClick}>
          <div className={styles.scroller}>{children}</div>
        </div>
      )}
      {(detail || hint) && (
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- Its controls are what has the keys.
        <section
          key="detail"
          ref={pane}
          className={styles.pane}
          aria-label={S.details}
          onKeyDown={isSplit ? onKeyDown : undefined}
        >
          <div className={styles.scroller}>
            <DetailPane value={{ leave: isSplit ? undefined : onLeave }}>{detail || hint}</DetailPane>
          </div>
          {!isSplit && <BackKey onBack={onLeave} />}
        </section>
      )}
    </div>
  );
};

const headingIn = ({ current }: RefObject<HTMLElement | null>) => current?.querySelector("h1");

/**
 * A choice in the list moves the focus to the heading of the detail, which keyboards and screen readers would otherwise
 * only reach after the whole list. Escape, or Shift and Tab on that heading, leads back to the place in the list.
 */
const useWayAcross = (chosen: string | null) => {
  const list = useRef<HTMLDivElement>(null);
  const pane = useRef<HTMLElement>(null);

  const place = () => list.current?.querySelector<HTMLElement>("[aria-current] button");

  useEffect(() => {
    if (chosen === null || !list.current?.contains(document.activeElement)) return undefined;
    return focusWhenThere(() => headingIn(pane));
  }, [chosen]);

  /** The item that was already chosen was chosen again. */
  const onClick = ({ target }: MouseEvent) => {
    if (target === place()) focusWhenThere(() => headingIn(pane));
  };
  const onKeyDown = (event: KeyboardEvent) => {
    const { key, shiftKey, target } = event;
    const leaves = key === "Escape" || (key === "Tab" && shiftKey && target === headingIn(pane));
    const back = place();
    if (!leaves || !back || event.defaultPrevented) return;
    event.preventDefault();
    giveFocus(back);
  };
  return { list, pane, onClick, onKeyDown };
};

const BackKey = ({ onBack }: { onBack: () => void }) => {
  useBackKey(onBack);
  return null;
};
