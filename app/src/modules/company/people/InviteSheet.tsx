/*
 * Collects the details of a new member or administrator and sends the invitation. The draft in
 * useForm is the single source for the fields, and the sheet closes over the viewer's role and the
 * company's sites to decide what is offered. Saving goes through saveNew, which also gets the
 * means to list people, withdraw an invitation and obtain its answer again.
 */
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
import { FormSheet } from "@/widgets/form/FormSheet";
import { saveNew } from "@/widgets/form/saveNew";
import { useForm } from "@/widgets/form/useForm";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import type { Site } from "../sites/Site";
import type { GivenRole, Invitation, InviteResult } from "./Person";

interface Props {
  layer: LayerHandle<InviteResult>;
  /**
   * Unless this is true, the administrator role is shown but disabled, with a note that explains
   * it.
   */
  viewerIsOwner: boolean;
  sites: readonly Site[];
}

/**
 * The least powerful role is the default, and the invitation is mailed unless that is switched
 * off.
 */
const blank: Invitation = {
  email: "",
  firstName: "",
  lastName: "",
  role: "member",
  sendActivationMail: true,
  siteId: undefined,
};

const isAddress = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

export const InviteSheet = ({ layer, viewerIsOwner, sites }: Props) => {
  const { backend } = useServices();
  // Undefined if no site is primary. The select then has no value until someone picks a site.
  const mainSite = sites.find(({ isPrimary }) => isPrimary);
  const form = useForm({
    about: ["company", "invitation"],
    blank,
    save: saveNew((invitation) => CompanyApi.invite(backend, invitation), {
      // People are identified by userId, so the copy adds the same value as id, which remove and
      // answerFor below work with.
      list: async () =>
        (await CompanyApi.people(backend)).users.map((user) => ({ ...user, id: user.userId })),
      // Takes the id that list supplied, so the two must keep using the same identifier.
      remove: (id) => CompanyApi.cancelInvitation(backend, id),
      // The lost answer said whether the invitation was mailed, or had the link.
      answerFor: ({ id }) => CompanyApi.resendActivation(backend, String(id)),
    }),
    failed: companyWhy,
    reloads: [companyKeys.people, companyKeys.sites],
  });
  // siteId stays undefined until a site is picked. The select shows the main site meanwhile, but
  // that is display only and isn't written to the draft. With fewer than two sites there is no
  // select at all.
  const { email, siteId, sendActivationMail } = form.draft;

  // The address is trimmed for the check, so a pasted space at either end raises no problem.
  return (
    <FormSheet
      layer={layer}
      form={form}
      title={S.cpInviteTitle}
      saveLabel={form.saving ? S.cpInviting : S.cpInvite}
      icon={SendIcon}
    >
      <KsTextField
        label={S.email}
        problem={isAddress(email.trim()) ? undefined : S.cpNeedEmail}
        inputMode="email"
        autoComplete="email"
        {...form.field("email")}
      />
      <KsFieldRow>
        <KsTextField label={S.cpFirstName} autoCapitalize="words" {...form.field("firstName")} />
        <KsTextField label={S.cpLastName} autoCapitalize="words" {...form.field("lastName")} />
      </KsFieldRow>
      <KsSegmented<GivenRole>
        label={S.cpRole}
        options={[
          { value: "member", label: S.hmMember },
          { value: "company_admin", label: S.cpAdmin, disabled: !viewerIsOwner },
        ]}
        {...form.field("role")}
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
          onChange={(siteId) => form.change({ siteId })}
        />
      )}
      <KsSwitchTile
        contentPadding={0}
        title={S.cpEmailInvite}
        subtitle={S.cpEmailInviteOff}
        value={sendActivationMail}
        onChanged={(sendActivationMail) => form.change({ sendActivationMail })}
      />
    </FormSheet>
  );
};
