import type { MouseEvent } from "react";
import { Outlet } from "react-router";
import { S } from "@/generated/S";
import { Banners } from "./Banners";
import { NavigationBar } from "./NavigationBar";
import styles from "./NavigationPage.module.css";

/** The signed-in frame: pages beside a rail, or above a bar on a narrow screen. */
export const NavigationPage = () => (
  <div className={styles.frame}>
    <a href="#page" className={styles.skip} onClick={skip}>
      {S.a11ySkipToContent}
    </a>
    <NavigationBar />
    <div id="page" tabIndex={-1} className={styles.page}>
      <Banners />
      <Outlet />
    </div>
  </div>
);

/** Moves the focus without a new address, which would add an entry to the history. */
const skip = (event: MouseEvent) => {
  event.preventDefault();
  document.getElementById("page")?.focus();
};
