import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { TenantsList } from "./TenantsList";
import styles from "./TenantsWidget.module.css";

/** @public The tenants without an app bar: the home page of a system administrator. */
export const TenantsWidget = () => (
  <main className={styles.home}>
    <header>
      <h1>{S.tntTitle}</h1>
      <KsIconButton
        icon={SearchIcon}
        label={S.search}
        onClick={() => navigateTo(pathTo("/tenants", { search: true }))}
      />
    </header>
    <TenantsList />
  </main>
);
