import { S } from "@/generated/S";
import { TenantsList } from "./TenantsList";
import styles from "./TenantsWidget.module.css";

/**
 * The tenants without a bar: the home of a system administrator.
 * @public
 */
export const TenantsWidget = () => (
  <main className={styles.home}>
    <h1>{S.tntTitle}</h1>
    <TenantsList />
  </main>
);
