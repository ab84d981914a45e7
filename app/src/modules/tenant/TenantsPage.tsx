/*
 * Puts the tenants into the shared entities page, which supplies the search text.
 */
import { EntitiesPage } from "@/core/entity/EntitiesPage";
import { S } from "@/generated/S";
import { TenantsList } from "./TenantsList";

export const TenantsPage = () => (
  <EntitiesPage title={S.tntTitle}>{(search) => <TenantsList search={search} />}</EntitiesPage>
);
