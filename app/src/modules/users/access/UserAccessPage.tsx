/*
 * Loads one user into a form and spreads their permission map over cards. The cards share one
 * `Editing`: they read the map from it and send back edits, which `editPerms` writes into the
 * form's record. These edits are stored together when the form bar saves, whereas the actions of
 * the account card run through `useAccount`. While the form saves, the cards are inert, and while
 * an account action runs, the form bar counts as saving.
 */
import type { User } from "@kestrin/client";
import { useParams } from "react-router";
import SaveIcon from "~icons/material-symbols/save-outline-rounded";
import { KsNote, KsStack } from "@/config/themes";
import { NotFound } from "@/core/entity/EntityDetailsPage";
import { S } from "@/generated/S";
import { failureOf } from "@/utils/services/failure/failureOf";
import { FormBar } from "@/widgets/form/FormBar";
import type { Form } from "@/widgets/form/useForm";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { useLeave } from "@/widgets/page/useLeave";
import { editPerms, readPermsRaw } from "../PermissionMap";
import { fullName } from "../userWording";
import type { Editing } from "./GrantSwitches";
import { AccountCard } from "./AccountCard";
import { AiCard } from "./AiCard";
import { DashboardCard, DevicesCard, PagesCard, SectionsCard } from "./GrantCards";
import { PlanCard } from "./PlanCard";
import { useAccessForm } from "./useAccessForm";
import { useAccount } from "./useAccount";

/**
 * Only a user who is gone gets this page. For other failures the result is false, which leaves
 * them to `KsPage`.
 */
const notFound = (error: unknown) => failureOf(error).kind === "gone" && <NotFound />;

/** What one user may see and do, and their account. */
export const UserAccessPage = () => {
  const { id = "" } = useParams();
  const form = useAccessForm(id);
  return (
    <KsPage
      wide
      title={(form.draft && fullName(form.draft)) || S.uacTitle}
      subtitle={form.draft?.email ?? ""}
      load={form.load}
      skeleton="detail"
      instead={notFound}
    >
      {(user) => <Editor key={id} id={id} user={user} form={form} />}
    </KsPage>
  );
};

/**
 * Mounted only once there is a user. The page gives it the id as its key, so that a change to
 * another user starts with new state and not with that of the one before.
 */
const Editor = ({ id, user, form }: { id: string; user: User; form: Form<User> }) => {
  const account = useAccount(id, user, form.drop);
  const leave = useLeave("/customers");
  const editing: Editing = {
    map: readPermsRaw(user.additionalInfo),
    // Works on the form's current record and not on the `user` of this render, so that quick edits
    // add up. As `editPerms` starts from `readPermsRaw`, the first edit also writes the viewer's
    // defaults into the record, for instance for a user who had no map.
    onChange: (edit) => form.change((now) => editPerms(now, edit)),
  };
  return (
    <>
      <KsStack inert={form.saving}>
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
      </KsStack>
      <FormBar
        // A save writes the whole record. During a change of the account it could restore the old sign-in state.
        form={{ ...form, saving: form.saving || account.isBusy }}
        label={S.uacSave}
        icon={SaveIcon}
        onSaved={leave}
      />
    </>
  );
};
