/*
 * Lists the tenants, fetched page by page through the client from a first link that carries the
 * search text, and opens the one people tap.
 */
import { useServices } from "@/core/context/services";
import { ContactCard } from "@/core/entity/ContactCard";
import { EntitiesList } from "@/core/entity/EntitiesList";
import { firstPage, useEntities } from "@/core/entity/useEntities";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";

/** `search` is undefined while people aren't searching. */
export const TenantsList = ({ search }: { search?: string | undefined }) => {
  const { client } = useServices();
  const tenants = useEntities(["tenants"], firstPage(search), (link) =>
    client.getTenantService().getTenants(link),
  );
  // An empty search text still counts as searching, hence the comparison with undefined. Tapping a
  // tenant without an id does nothing.
  return (
    <EntitiesList
      entities={tenants}
      searching={search !== undefined}
      noItemsFoundText={S.tntNone}
      onEntityTap={({ id }) => id && navigateTo(pathTo("/tenants/tenant/:id", { id: id.id }))}
    >
      {(tenant) => <ContactCard contact={tenant} />}
    </EntitiesList>
  );
};
