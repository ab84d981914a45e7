/*
 * Opens a sheet with a form that creates a user for one customer. The draft starts from `blank`,
 * and its fields are those that `UsersApi.invite` expects. Saving goes through `saveNew`, which
 * gets the means to create the user, to list the customer's users and to correct one that exists
 * already. After a save the message depends on whether a mail was asked for.
 */
import InviteIcon from "~icons/material-symbols/person-add-outline-rounded";
import {
  KsChipField,
  KsFieldRow,
  KsSwitchTile,
  KsTextField,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { inItsWords } from "@/utils/services/failure/whyNotDone";
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { accessTiers, viewer } from "./presets";
import { userKeys, UsersApi } from "./UsersApi";

export const showInviteSheet = (customerId: string) =>
  openLayer<void>((layer) => <InviteSheet layer={layer} customerId={customerId} />);

/**
 * The type of the draft is taken from this object, so a new field has to be added here and in
 * `Invitation`. Unless people choose otherwise, the user becomes a viewer and gets a mail.
 */
const blank = { email: "", firstName: "", lastName: "", tier: viewer.key, sendMail: true };

const InviteSheet = ({ layer, customerId }: { layer: LayerHandle<void>; customerId: string }) => {
  const { client } = useServices();
  const form = useForm<typeof blank, void>({
    about: ["invitation", customerId],
    blank,
    save: saveNew((invitation) => UsersApi.invite(client, customerId, invitation), {
      list: () => UsersApi.ofCustomer(client, customerId),
      // With the existing user as the last argument, `invite` builds on that record, including its
      // id, and doesn't create a second user.
      correct: (user, invitation) => UsersApi.invite(client, customerId, invitation, user),
    }),
    // Trimmed as in `UsersApi.invite`, so that the message names the address as it was sent.
    done: (_, { email, sendMail }) => (sendMail ? S.cusInvited(email.trim()) : S.cusCreated),
    failed: (error) => S.cusCreateFailed(inItsWords(error)),
    reloads: [userKeys.of(customerId)],
  });
  const { email, sendMail } = form.draft;
  return (
    <FormSheet layer={layer} form={form} title={S.cusInvite} saveLabel={S.cusCreate} icon={InviteIcon}>
      <KsTextField
        label={S.email}
        problem={email.includes("@") && email.includes(".") ? undefined : S.cusBadEmail}
        inputMode="email"
        autoComplete="off"
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
        {...form.field("email")}
      />
      <KsFieldRow>
        <KsTextField label={S.cpFirstName} {...form.field("firstName")} />
        <KsTextField label={S.cpLastName} {...form.field("lastName")} />
      </KsFieldRow>
      <KsChipField
        label={S.cusStartPlan}
        options={accessTiers.map(({ key, label }) => ({ value: key, label: label() }))}
        {...form.field("tier")}
      />
      <KsSwitchTile
        title={S.cusSendMail}
        contentPadding={0}
        value={sendMail}
        onChanged={(sendMail) => form.change({ sendMail })}
      />
    </FormSheet>
  );
};
