/*
 * Draws one list of destinations for both layouts and leaves it to class names such as railOnly
 * and barOnly what each of them shows. The order of the items matters: an item's position against
 * mostInBar decides whether it is in the bar, and the position of the notifications decides where
 * the unread count stands. The choice between a slim and a wide rail is kept in localStorage.
 */
import { useState } from "react";
import { useLocation, useNavigation } from "react-router";
import { useStore } from "zustand";
import CollapseIcon from "~icons/material-symbols/menu-open-rounded";
import ExpandIcon from "~icons/material-symbols/menu-rounded";
import { KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { markPage } from "@/utils/markPage";
import styles from "./NavigationBar.module.css";
import { NavigationLink } from "./NavigationLink";
import { currentItem, destinations, moreItem, mostInBar } from "./navigationItems";
import { RailUser } from "./RailUser";
import { useNavigationItems } from "./useNavigationItems";

/**
 * Made once, outside the component: a ref created while rendering would be a new one each time,
 * and React would detach and attach it at every render. As it is, that happens only when expanded
 * flips.
 */
const besideRail = markPage(styles.besideRail!);
const besideList = markPage(styles.besideList!);

/** A bar at the bottom of a narrow screen, a rail beside the page of a wide one; the styles decide. */
export const NavigationBar = () => {
  const items = useNavigationItems();
  const unread = useStore(useServices().notifications.unread.store, ({ count }) => count);
  // Passed without calling it, so that storage is read for the first state only.
  const [expanded, setExpanded] = useState(wasExpanded);
  // Stored as the text "true" or "false", which wasExpanded compares with at the next start.
  const toggle = () => {
    localStorage.setItem(expandedKey, String(!expanded));
    setExpanded(!expanded);
  };

  // A destination is marked as soon as it is pressed, before its page has loaded.
  const { pathname } = useLocation();
  const { location: next } = useNavigation();
  // The next location is undefined unless a navigation is under way; then the address on screen
  // counts.
  const current = currentItem(items, next?.pathname ?? pathname);

  // If the notifications aren't in the bar, their count shows on More, which leads to them.
  const notifications = items.findIndex(({ path }) => path === destinations.notifications.path);
  return (
    <nav
      ref={expanded ? besideList : besideRail}
      className={styles.navigation}
      aria-label={S.cmPages}
      data-expanded={expanded || undefined}
    >
      <div className={styles.head}>
        <KsIconButton
          icon={expanded ? CollapseIcon : ExpandIcon}
          label={expanded ? S.ksCollapseMenu : S.ksExpandMenu}
          aria-expanded={expanded}
          onClick={toggle}
        />
        <span className={styles.heading}>{S.ksWorkspace}</span>
      </div>
      <ul className={styles.items}>
        {items.map((item, index) => {
          // More belongs in the bar whatever its index. If mostInBar is 4 and the notifications
          // have index 5, the rail shows the count on them and More carries it for the bar only.
          // With index -1 More carries it in both layouts, and with index 3 not at all.
          const isMore = item === moreItem;
          return (
            <li key={item.path} className={index < mostInBar || isMore ? "" : styles.railOnly}>
              <NavigationLink item={item} isCurrent={item === current} isOpen={item.path === pathname}>
                {index === notifications && <Badge count={unread} />}
                {isMore && (notifications < 0 || notifications >= mostInBar) && (
                  <Badge count={unread} barOnly={notifications >= 0} />
                )}
              </NavigationLink>
            </li>
          );
        })}
      </ul>
      <RailUser />
    </nav>
  );
};

/**
 * Nothing for 0, the number itself up to 99, and "99+" from 100 on.
 */
const Badge = ({ count, barOnly = false }: { count: number; barOnly?: boolean }) =>
  count > 0 && (
    <span className={`${styles.badge} ${barOnly ? styles.barOnly : ""}`}>{count > 99 ? "99+" : count}</span>
  );

const expandedKey = "kestrin-rail";
/**
 * A stored choice wins. Without one, a window at least 1200 pixels wide starts expanded; resizing
 * it later changes nothing.
 */
const wasExpanded = () => (localStorage.getItem(expandedKey) ?? String(innerWidth >= 1200)) === "true";
