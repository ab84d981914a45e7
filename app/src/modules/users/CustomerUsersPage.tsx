/*
 * Shows the users of one customer as a grid of tiles, in one to three columns depending on the
 * screen. The customer's id comes from the path and the title from the query, so the page doesn't
 * request the customer itself. The list is loaded under the customer's key from `userKeys`, and
 * the invitation sheet names the same key in `reloads`, which ties a saved invitation to this
 * list.
 */
import { useParams, useSearchParams } from "react-router";
import CustomerIcon from "~icons/material-symbols/domain-rounded";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import InviteIcon from "~icons/material-symbols/person-add-outline-rounded";
import { KsEmptyState, KsFab, KsIconButton, useGridColumns } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { showInviteSheet } from "./InviteSheet";
import { userKeys, UsersApi } from "./UsersApi";
import { UserTile } from "./UserTile";

/** Opened with `pathTo("/customers/customer/:id/users", { id, name })`. */
export const CustomerUsersPage = () => {
  const { id = "" } = useParams();
  // The name is only for show. If it is missing or empty, the title falls back to a general word.
  const [address] = useSearchParams();
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  // The id is part of the key, so that one customer's users aren't shown for another.
  const users = useLoad({ key: userKeys.of(id), load: ({ client }) => UsersApi.ofCustomer(client, id) });
  return (
    <KsPage
      wide
      title={address.get("name") || S.chbUsers}
      subtitle={(all) => S.cusCount(all.length)}
      actions={
        <KsIconButton
          icon={CustomerIcon}
          label={S.cusDetails}
          onClick={() => navigateTo(pathTo("/customers/customer/:id", { id }))}
        />
      }
      load={users}
      empty={<KsEmptyState icon={PeopleIcon} title={S.cusNone} />}
      fab={<KsFab label={S.cusInvite} icon={InviteIcon} onTap={() => void showInviteSheet(id)} />}
    >
      {(all) => (
        <EndlessList items={all} columns={columns} gap={10} place="users">
          {(user) => <UserTile user={user} />}
        </EndlessList>
      )}
    </KsPage>
  );
};
