import type { User } from "@kestrin/client";
import { useState } from "react";
import { useParams } from "react-router";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { fieldsAreValid, KsGradientHeader, KsNote } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { NotFound } from "@/core/entity/EntityDetailsPage";
import { S } from "@/generated/S";
import { sameJson } from "@/utils/sameJson";
import { SaveBar } from "@/widgets/form/SaveBar";
import { useSavePage } from "@/widgets/form/useSavePage";
import { useUnsavedGuard } from "@/widgets/form/useUnsavedGuard";
import { Column, Columns } from "@/widgets/page/Columns";
import { Loaded } from "@/widgets/page/Loaded";
import { readPermsRaw, type Edit } from "../PermissionMap";
import { userKeys, UsersApi } from "../UsersApi";
import { fullName, whyNotSaved } from "../userWording";
import styles from "./access.module.css";
import type { Editing } from "./AccessCard";
import { AccountCard } from "./AccountCard";
import { AiCard } from "./AiCard";
import { DashboardCard, DevicesCard, PagesCard, SectionsCard } from "./GrantCards";
import { PlanCard } from "./PlanCard";
import { useAccount } from "./useAccount";

/** What one user may see and do, and their account. */
export const UserAccessPage = () => {
  const { id = "" } = useParams();
  const { client } = useServices();
  const load = useLoad({ key: userKeys.one(id), load: () => UsersApi.get(client, id), once: true });
  return (
    <>
      <KsGradientHeader
        title={(load.data && fullName(load.data)) || S.uacTitle}
        subtitle={load.data?.email ?? ""}
        showBack
      />
      <main className={styles.page}>
        <Loaded load={load} skeleton="detail">
          {(user) => (user ? <Editor key={id} id={id} user={user} /> : <NotFound />)}
        </Loaded>
      </main>
    </>
  );
};

const Editor = ({ id, user }: { id: string; user: User }) => {
  const { client } = useServices();
  const stored = readPermsRaw(user.additionalInfo);
  const [edits, setEdits] = useState<readonly Edit[]>([]);
  const edited: Edit = (map) => edits.reduce((latest, edit) => edit(latest), map);
  const map = edited(stored);
  const { release } = useUnsavedGuard(!sameJson(map, stored));
  const account = useAccount(id, user, release);
  const { saving, problem, save } = useSavePage(whyNotSaved, {
    list: "/customers",
    onSaved: release,
    done: S.uacUpdated(user.email),
    reloads: [userKeys.lists],
  });
  // A save writes the whole record: beside a change of the account it could put the old sign-in mark back.
  const submit = () => {
    if (!account.isBusy && fieldsAreValid()) void save(() => UsersApi.saveAccess(client, id, stored, edited));
  };
  const editing: Editing = {
    map,
    onChange: (edit) => setEdits((all) => [...all, edit]),
  };
  return (
    <>
      <div className={styles.cards} inert={saving}>
        <KsNote text={S.uacLegacy} />
        <Columns>
          <Column>
            <PlanCard {...editing} />
            <PagesCard {...editing} />
            <DashboardCard {...editing} />
          </Column>
          <Column>
            <DevicesCard {...editing} />
            <SectionsCard {...editing} />
            <AiCard {...editing} />
            <AccountCard account={account} />
          </Column>
        </Columns>
      </div>
      <SaveBar
        label={S.uacSave}
        icon={SaveIcon}
        busy={saving || account.isBusy}
        problem={problem}
        onPressed={submit}
      />
    </>
  );
};
