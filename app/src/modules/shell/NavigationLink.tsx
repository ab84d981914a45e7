/*
 * Renders one destination as a link with its icon, whatever lies over the icon, and a label. A
 * press goes to the page, or scrolls to the top if that page is already open. The arrow keys look
 * for the other links in the nearest ul, so they work only inside such a list.
 */
import type { KeyboardEvent, MouseEvent, ReactNode } from "react";
import { PageLink } from "./PageLink";
import { KsMotion } from "@/config/themes";
import { startsAnew } from "@/utils/pageStack";
import styles from "./NavigationBar.module.css";
import type { NavigationItemData } from "./navigationItems";

interface Props {
  item: NavigationItemData;
  /** The page on screen belongs to it. */
  isCurrent: boolean;
  /** It is itself the page on screen. */
  isOpen: boolean;
  /** Shown over the icon. */
  children?: ReactNode;
}

export const NavigationLink = ({ item, isCurrent, isOpen, children }: Props) => {
  const { path, title, icon: Icon } = item;
  // PageLink calls this first and follows the link only if the default wasn't prevented. That is
  // what keeps an open page from being opened again.
  const onClick = (event: MouseEvent) => {
    if (!isOpen) return;
    event.preventDefault();
    scrollTo({ top: 0, behavior: KsMotion.still() ? "instant" : "smooth" });
  };
  // aria-current is "page" only on the link to the very page on screen; on a page that merely
  // belongs to the destination it is true.
  return (
    <PageLink
      to={path}
      state={startsAnew}
      viewTransition={false}
      className={styles.link}
      aria-current={isCurrent ? (isOpen ? "page" : true) : undefined}
      onClick={onClick}
      onKeyDown={moveFocus}
    >
      <span className={styles.mark}>
        <Icon />
        {children}
      </span>
      <span className={styles.label}>{title()}</span>
    </PageLink>
  );
};

/**
 * Other keys have no step here and keep their usual effect.
 */
const steps: Partial<Record<string, 1 | -1>> = { ArrowDown: 1, ArrowRight: 1, ArrowUp: -1, ArrowLeft: -1 };

/** The arrow keys cycle through the destinations. */
const moveFocus = (event: KeyboardEvent<HTMLElement>) => {
  const step = steps[event.key];
  const list = event.currentTarget.closest("ul");
  if (!step || !list) return;
  event.preventDefault();
  // Links that the styles hide can't take the focus, so they must not count as a step.
  const links = [...list.querySelectorAll("a")].filter((link) => link.checkVisibility());
  const at = links.findIndex((link) => link === event.currentTarget);
  // Where text runs from right to left, the left arrow leads to the next link. Up and down stay as
  // they are.
  const isMirrored = /Left|Right/.test(event.key) && list.matches(":dir(rtl)");
  // Wraps at both ends. With five links, a step on from index 4 gives 5 % 5 = 0, and a step back
  // from 0 gives -1, which at() reads as the last.
  links.at((at + (isMirrored ? -step : step)) % links.length)?.focus();
};
