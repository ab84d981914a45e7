/*
 * Lists the customers by name, with a search field, in one to three columns depending on the
 * screen. A tap on a customer opens the page of its users. The routes show this same page for
 * `/customers` and for `/users`.
 */
import CustomerIcon from "~icons/material-symbols/domain-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import { KsGroup, KsRow, useGridColumns } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { NamedListPage } from "@/core/entity/NamedListPage";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { fetchCustomers } from "@/utils/services/brand/lookUps";

export const KestrinCustomersPage = () => {
  // The key holds neither a search nor a page number, so every visit shares one entry for the
  // whole list of names.
  const customers = useLoad({ key: ["customers", "names"], load: ({ client }) => fetchCustomers(client) });
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  return (
    <NamedListPage
      title={S.customers}
      load={customers}
      columns={columns}
      countText={S.cuCount}
      searchHint={S.rstSearchCustomers}
      emptyIcon={PeopleIcon}
      emptyTitle={S.cuNone}
    >
      {({ id, name }) => (
        <KsGroup>
          <KsRow
            icon={CustomerIcon}
            title={name}
            subtitle={S.rstUsersAccess}
            onTap={() => navigateTo(pathTo("/customers/customer/:id/users", { id, name }))}
          />
        </KsGroup>
      )}
    </NamedListPage>
  );
};
