/*
 * Invites somebody to a home by e-mail, then shows the code to pass on. `inviteTo` runs the two
 * dialogs one after the other: the first closes with the code as its result, which the second
 * displays and copies. The form of the first sends the invitation through `saveNew`, and the owned
 * homes are reloaded afterwards so that the new member appears.
 */
import {
  KsButton,
  ksCopy,
  KsDialog,
  KsNumberField,
  KsSegmented,
  KsTextField,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { emailProblem } from "@/utils/emailProblem";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { FormDialog } from "@/widgets/form/FormDialog";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import type { Home, Role } from "./Home";
import { homeKeys, HomesApi, type Invitation } from "./HomesApi";
import styles from "./InviteDialog.module.css";

export const inviteTo = async (home: Home) => {
  const code = await openLayer<string>((layer) => <InviteDialog layer={layer} home={home} />);
  // There is nothing to show if the first dialog was dismissed or the backend named no code, which
  // `invite` returns as an empty text.
  if (code) await openLayer((layer) => <CodeDialog layer={layer} code={code} />);
};

/**
 * The draft holds `days` for members too, so that a switch to guest starts with 30.
 */
const blank = { email: "", role: "MEMBER" as Role, days: 30 };

function InviteDialog({ layer, home }: { layer: LayerHandle<string>; home: Home }) {
  const { backend } = useServices();
  const form = useForm<typeof blank, string>({
    about: ["home", home.id, "invitation"],
    blank,
    save: saveNew(
      ({ email: typed, role, days }) => {
        const email = typed.trim();
        // Only a guest's access ends, so `days` is left out for a member even if it was changed
        // before the role was switched back.
        const invitation: Invitation =
          role === "GUEST" ? { email, role, expiresDays: days } : { email, role };
        return HomesApi.invite(backend, home.id, invitation);
      },
      {
        // Read anew from the backend, since `home` dates from when the dialog was opened. A home
        // that is no longer listed counts as having no members.
        list: async () => (await HomesApi.owned(backend)).find(({ id }) => id === home.id)?.members ?? [],
        // Gives the same kind of result as `invite`: the code, or an empty text.
        answerFor: ({ inviteCode }) => read.text(inviteCode) ?? "",
        remove: (id) => HomesApi.removeMember(backend, home.id, id),
      },
    ),
    failed: S.hmInviteFailed,
    reloads: [homeKeys.owned],
  });
  const { saving, field } = form;
  const { email, role } = form.draft;
  // While saving, the fields are locked so that they keep matching what was sent. Emptying the
  // number of days doesn't reach the draft, which keeps the last number: after 30 is deleted it
  // still holds 30.
  return (
    <FormDialog layer={layer} form={form} title={S.hmInviteTo(home.name)} saveLabel={S.hmInvite}>
      <KsTextField
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The address is what the dialog is for.
        autoFocus
        label={S.hmEmail}
        inputMode="email"
        autoComplete="off"
        readOnly={saving}
        problem={emailProblem(email)}
        {...field("email")}
      />
      <KsSegmented<Role>
        label={S.cpRole}
        options={[
          { value: "MEMBER", label: S.hmMember },
          { value: "GUEST", label: S.hmGuest },
        ]}
        disabled={saving}
        {...field("role")}
      />
      {role === "GUEST" && (
        <KsNumberField
          label={S.hmExpires}
          needed
          whole
          min={1}
          disabled={saving}
          value={field("days").value}
          onChange={(days) => days !== undefined && form.change({ days })}
        />
      )}
    </FormDialog>
  );
}

function CodeDialog({ layer, code }: { layer: LayerHandle; code: string }) {
  const copy = async () => {
    // If copying fails, the dialog stays open, so that the code can still be read and copied by
    // hand.
    if (await ksCopy(code, S.hmCopied)) layer.close();
  };
  return (
    <KsDialog
      {...modalOf(layer)}
      title={S.hmInviteSent}
      actions={<KsButton onClick={() => void copy()}>{S.hmCopyClose}</KsButton>}
    >
      <p>{S.hmShareCode}</p>
      <code className={styles.code}>{code}</code>
    </KsDialog>
  );
}
