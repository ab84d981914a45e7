import { useState } from "react";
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
import { inItsWords, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { FormSheet } from "@/widgets/form/FormSheet";
import { accessTiers, viewer } from "./presets";
import { userKeys, UsersApi } from "./UsersApi";

export const showInviteSheet = (customerId: string) =>
  openLayer<void>((layer) => <InviteSheet layer={layer} customerId={customerId} />);

const InviteSheet = ({ layer, customerId }: { layer: LayerHandle<void>; customerId: string }) => {
  const { client } = useServices();
  const [typedEmail, setEmail] = useState("");
  const [firstName, setFirstName] = useState("");
  const [lastName, setLastName] = useState("");
  const [tier, setTier] = useState(viewer);
  const [sendMail, setSendMail] = useState(true);
  const email = typedEmail.trim();
  return (
    <FormSheet
      layer={layer}
      title={S.cusInvite}
      saveLabel={S.cusCreate}
      saveIcon={InviteIcon}
      onSave={() => UsersApi.invite(client, { customerId, email, firstName, lastName, tier, sendMail })}
      done={sendMail ? S.cusInvited(email) : S.cusCreated}
      failure={(error) => S.cusCreateFailed(whyNotDone(error, S.cmSomethingWrong, inItsWords))}
      reloads={[userKeys.of(customerId)]}
      adds={{ email, firstName, lastName }}
    >
      <KsTextField
        label={S.email}
        problem={email.includes("@") && email.includes(".") ? undefined : S.cusBadEmail}
        inputMode="email"
        autoCapitalize="none"
        autoComplete="off"
        dir="ltr"
        // oxlint-disable-next-line jsx-a11y/no-autofocus
        autoFocus
        value={typedEmail}
        onChange={setEmail}
      />
      <KsFieldRow>
        <KsTextField label={S.cpFirstName} value={firstName} onChange={setFirstName} />
        <KsTextField label={S.cpLastName} value={lastName} onChange={setLastName} />
      </KsFieldRow>
      <KsChipField
        label={S.cusStartPlan}
        options={accessTiers.map(({ key, label }) => ({ value: key, label: label() }))}
        value={tier.key}
        onChange={(chosen) => setTier(accessTiers.find(({ key }) => key === chosen) ?? viewer)}
      />
      <KsSwitchTile title={S.cusSendMail} contentPadding={0} value={sendMail} onChanged={setSendMail} />
    </FormSheet>
  );
};
