import { useState } from "react";
import SendIcon from "~icons/material-symbols/send-rounded";
import {
  KsFieldRow,
  KsNote,
  KsSegmented,
  KsSelect,
  KsSwitchTile,
  KsTextField,
  type LayerHandle,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { FormSheet } from "@/widgets/form/FormSheet";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import type { Site } from "../sites/Site";
import type { GivenRole, InviteResult } from "./Person";

interface Props {
  layer: LayerHandle<InviteResult>;
  viewerIsOwner: boolean;
  sites: readonly Site[];
}

const isAddress = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

export const InviteSheet = ({ layer, viewerIsOwner, sites }: Props) => {
  const { backend } = useServices();
  const [email, setEmail] = useState("");
  const [firstName, setFirstName] = useState("");
  const [lastName, setLastName] = useState("");
  const [role, setRole] = useState<GivenRole>("member");
  const [siteId, setSiteId] = useState<string>();
  const [sendActivationMail, setSendMail] = useState(true);
  const mainSite = sites.find(({ isPrimary }) => isPrimary);

  const invite = () =>
    CompanyApi.invite(backend, {
      email: email.trim(),
      firstName: firstName.trim(),
      lastName: lastName.trim(),
      role,
      sendActivationMail,
      siteId,
    });

  return (
    <FormSheet
      layer={layer}
      title={S.cpInviteTitle}
      saveLabel={S.cpInvite}
      savingLabel={S.cpInviting}
      saveIcon={SendIcon}
      onSave={invite}
      failure={companyWhy}
      reloads={[companyKeys.people, companyKeys.sites]}
      adds={{ email, role }}
      // Whether it was mailed, or else the link, was in the answer that got lost.
      answerFor={({ userId }) => CompanyApi.resendActivation(backend, read.text(userId) ?? "")}
    >
      <KsTextField
        label={S.email}
        problem={isAddress(email.trim()) ? undefined : S.cpNeedEmail}
        type="email"
        autoComplete="email"
        autoCapitalize="none"
        value={email}
        onChange={setEmail}
      />
      <KsFieldRow>
        <KsTextField label={S.cpFirstName} autoCapitalize="words" value={firstName} onChange={setFirstName} />
        <KsTextField label={S.cpLastName} autoCapitalize="words" value={lastName} onChange={setLastName} />
      </KsFieldRow>
      <KsSegmented<GivenRole>
        label={S.cpRole}
        options={[
          { value: "member", label: S.hmMember },
          { value: "company_admin", label: S.cpAdmin, disabled: !viewerIsOwner },
        ]}
        value={role}
        onChange={setRole}
      />
      {!viewerIsOwner && <KsNote text={S.cpOnlyOwnerAdmin} />}
      {sites.length > 1 && (
        <KsSelect
          label={S.cpSite}
          helper={S.cpSiteNote}
          options={sites.map((site) => ({
            value: site.id,
            label: site === mainSite ? S.cpMainSite(site.name) : site.name,
          }))}
          value={siteId ?? mainSite?.id}
          onChange={setSiteId}
        />
      )}
      <KsSwitchTile
        contentPadding={0}
        title={S.cpEmailInvite}
        subtitle={S.cpEmailInviteOff}
        value={sendActivationMail}
        onChanged={setSendMail}
      />
    </FormSheet>
  );
};
