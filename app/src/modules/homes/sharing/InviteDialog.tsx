import { useId, useState } from "react";
import {
  KsButton,
  ksCopy,
  KsDialog,
  KsForm,
  KsFormProblem,
  KsNumberField,
  KsSegmented,
  KsTextField,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { useSave } from "@/widgets/form/useSave";
import type { Home, Role } from "./Home";
import { homeKeys, HomesApi, type Invitation } from "./HomesApi";
import styles from "./InviteDialog.module.css";

/** Asks whom, sends the invitation, and shows its code. */
export const inviteTo = async (home: Home) => {
  const code = await openLayer<string>((layer) => <InviteDialog layer={layer} home={home} />);
  if (code) await openLayer((layer) => <CodeDialog layer={layer} code={code} />);
};

function InviteDialog({ layer, home }: { layer: LayerHandle<string>; home: Home }) {
  const { backend } = useServices();
  const [typed, setTyped] = useState("");
  const [role, setRole] = useState<Role>("MEMBER");
  const [days, setDays] = useState(30);
  const email = typed.trim();
  const { saving, problem, save } = useSave(layer, S.hmInviteFailed, {
    reloads: [homeKeys.owned],
    adds: { email, role },
    answerFor: ({ inviteCode }) => read.text(inviteCode),
  });
  const form = useId();

  const submit = () => {
    const invitation: Invitation = role === "GUEST" ? { email, role, expiresDays: days } : { email, role };
    void save(() => HomesApi.invite(backend, home.id, invitation));
  };
  return (
    <KsDialog
      {...modalOf(layer, { busy: saving, unsaved: email !== "" })}
      title={S.hmInviteTo(home.name)}
      actions={
        <>
          <KsButton look="text" disabled={saving} onClick={() => layer.close()}>
            {S.cancel}
          </KsButton>
          <KsButton type="submit" form={form} busy={saving}>
            {S.hmInvite}
          </KsButton>
        </>
      }
    >
      <KsForm id={form} onSubmit={submit}>
        <KsTextField
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- The address is what the dialog is for.
          autoFocus
          label={S.hmEmail}
          inputMode="email"
          autoCapitalize="none"
          autoComplete="off"
          readOnly={saving}
          problem={email ? undefined : S.emailRequireText}
          value={typed}
          onChange={setTyped}
        />
        <KsSegmented<Role>
          label={S.cpRole}
          options={[
            { value: "MEMBER", label: S.hmMember },
            { value: "GUEST", label: S.hmGuest },
          ]}
          disabled={saving}
          value={role}
          onChange={setRole}
        />
        {role === "GUEST" && (
          <KsNumberField
            label={S.hmExpires}
            needed
            whole
            min={1}
            disabled={saving}
            value={days}
            onChange={(typed) => typed !== undefined && setDays(typed)}
          />
        )}
        <KsFormProblem text={problem} />
      </KsForm>
    </KsDialog>
  );
}

function CodeDialog({ layer, code }: { layer: LayerHandle; code: string }) {
  const copy = async () => {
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
