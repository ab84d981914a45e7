import { NavLink, Outlet } from "react-router";
import { KsGradientHeader } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./SmartHubPage.module.css";

/** Scenes and automations under one header; each tab has a path of its own. */
export const SmartHubPage = () => (
  <>
    <KsGradientHeader title={S.rstSmart} subtitle={S.rstSmartSub} />
    <nav className={styles.tabs} aria-label={S.rstSmart}>
      <NavLink className={styles.tab} to="/smart" end replace>
        {S.whScenes}
      </NavLink>
      <NavLink className={styles.tab} to="/smart/automations" replace>
        {S.auTitle}
      </NavLink>
    </nav>
    <Outlet />
  </>
);
