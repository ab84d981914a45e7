/*
 * Builds the sheet rows of one person, keyed by action, so that the caller can pick those that
 * offeredActions allows and keep their order. Rows that alter something go through change, which
 * takes the person's id, the backend call, a text for success and, for the graver steps, a
 * function that asks first. Access and sites go round it, because they only lead to another page
 * or sheet. Whether a row may be shown is not decided here.
 */
import AdminIcon from "~icons/material-symbols/admin-panel-settings-outline-rounded";
import SuspendIcon from "~icons/material-symbols/block";
import CancelIcon from "~icons/material-symbols/cancel-schedule-send-outline-rounded";
import SitesIcon from "~icons/material-symbols/domain-rounded";
import PasswordIcon from "~icons/material-symbols/key-outline-rounded";
import ResendIcon from "~icons/material-symbols/mark-email-unread-outline-rounded";
import MemberIcon from "~icons/material-symbols/person-outline-rounded";
import RemoveIcon from "~icons/material-symbols/person-remove-outline-rounded";
import TwoStepIcon from "~icons/material-symbols/phonelink-erase-outline-rounded";
import AccessIcon from "~icons/material-symbols/tune-rounded";
import RestoreIcon from "~icons/material-symbols/undo-rounded";
import OwnerIcon from "~icons/material-symbols/workspace-premium-outline-rounded";
import { ksConfirm, ksConfirmLoss, showSnack, type SheetAction } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { CompanyApi } from "../CompanyApi";
import type { Change } from "../useChange";
import { deliverLink } from "./deliverLink";
import type { PersonAction } from "./offeredActions";
import type { Person } from "./Person";

interface Needs {
  readonly backend: KestrinBackend;
  readonly change: Change;
  /**
   * Worked out by the caller, which holds the catalog and the ceiling that it depends on.
   */
  readonly accessSummary: string;
  /**
   * Passed in as a function because opening that sheet takes JSX, which a .ts module cannot
   * contain.
   */
  readonly editSites: () => void;
}

/** Every row that a person's sheet can have, with what it asks, does and says. */
export const personActions = (
  { userId, email }: Person,
  { backend, change, accessSummary, editSites }: Needs,
): Record<PersonAction, SheetAction> => {
  // Both are the address where there is one, and only the fallback differs: "them" goes into the
  // titles of questions, "they" into messages and success texts.
  const [they, them] = [email ?? S.cpThey, email ?? S.cpThem];

  // Serves both resend and resetPassword. It gives change no success text, because deliverLink
  // tells the outcome itself: mailed, a link to pass on, or no link.
  const sendLink = () =>
    change(userId, async () => {
      const result = await CompanyApi.resendActivation(backend, userId);
      // Not awaited: its dialog must not wait for the spinner to end.
      void deliverLink(result, { fresh: false });
    });

  // The backend's answer chooses between two texts, so the snack is shown here and the row passes
  // undefined as its success text. If the call rejects, no snack is shown from here.
  const resetTwoStep = async () =>
    showSnack((await CompanyApi.resetTwoFactor(backend, userId)) ? S.cp2faReset : S.cpNo2fa);

  // The return type asks for a row for each PersonAction, so an action added to offeredActions
  // does not compile until it has a row here.
  return {
    access: {
      label: S.cpAccess,
      detail: accessSummary,
      icon: AccessIcon,
      onSelect: () => navigateTo(pathTo("/company/people/:id/access", { id: userId })),
    },
    makeMember: {
      label: S.cpMakeMember,
      detail: S.cpMakeMemberBody,
      icon: MemberIcon,
      // Runs without a question, as makeAdmin does: each of the two rows undoes the other.
      onSelect: () =>
        void change(userId, () => CompanyApi.setRole(backend, userId, "member"), S.cpNowMember(they)),
    },
    makeAdmin: {
      label: S.cpMakeAdmin,
      detail: S.cpMakeAdminBody,
      icon: AdminIcon,
      onSelect: () =>
        void change(userId, () => CompanyApi.setRole(backend, userId, "company_admin"), S.cpNowAdmin(they)),
    },
    sites: { label: S.cpSitesTheyOpen, icon: SitesIcon, onSelect: editSites },
    resend: { label: S.cpResend, detail: S.cpResendBody, icon: ResendIcon, onSelect: () => void sendLink() },
    cancelInvite: {
      label: S.cpCancelInvite,
      detail: S.cpCancelInviteBody,
      icon: CancelIcon,
      danger: true,
      onSelect: () =>
        void change(
          userId,
          () => CompanyApi.cancelInvitation(backend, userId),
          S.cpCancelled,
          () => ksConfirmLoss(S.cpCancelTitle, S.cpCancelMsg(they), S.cpCancelBtn),
        ),
    },
    resetPassword: {
      label: S.cpResetPassword,
      detail: S.cpResetPasswordBody,
      icon: PasswordIcon,
      // Makes the same call as resend under another wording. offeredActions gives resend before
      // the person has joined and this row only afterwards, so a sheet never holds both.
      onSelect: () => void sendLink(),
    },
    restore: {
      label: S.cpRestore,
      detail: S.cpRestoreBody,
      icon: RestoreIcon,
      // Restoring and suspending are one backend call with opposite values. Only suspending asks
      // first.
      onSelect: () => void change(userId, () => CompanyApi.setEnabled(backend, userId, true), S.cpRestored),
    },
    suspend: {
      label: S.cpSuspend,
      detail: S.cpSuspendBody,
      icon: SuspendIcon,
      onSelect: () =>
        void change(
          userId,
          () => CompanyApi.setEnabled(backend, userId, false),
          S.cpSuspendedDone,
          () => ksConfirmLoss(S.cpSuspendTitle(them), S.cpSuspendMsg, S.cpSuspendBtn),
        ),
    },
    resetTwoStep: {
      label: S.cpReset2fa,
      detail: S.cpReset2faBody,
      icon: TwoStepIcon,
      // The question is the fourth argument, so undefined has to keep the place of the success
      // text.
      onSelect: () =>
        void change(userId, resetTwoStep, undefined, () =>
          ksConfirm({ title: S.cpReset2faTitle, message: S.cpReset2faMsg(they), confirmLabel: S.cpResetBtn }),
        ),
    },
    makeOwner: {
      label: S.cpMakeOwner,
      detail: S.cpMakeOwnerBody,
      icon: OwnerIcon,
      // offeredActions gives this row only to an owner who looks at an active person, so neither
      // is checked again here.
      onSelect: () =>
        void change(
          userId,
          () => CompanyApi.transferOwnership(backend, userId),
          S.cpNowOwner(they),
          () => ksConfirmLoss(S.cpOwnerTitle(them), S.cpOwnerMsg, S.cpHandOver),
        ),
    },
    remove: {
      label: S.cpRemove,
      detail: S.cpPermanent,
      icon: RemoveIcon,
      danger: true,
      // Only for somebody who has joined. An open invitation is withdrawn through cancelInvite, so
      // the two rows marked as danger never share a sheet.
      onSelect: () =>
        void change(
          userId,
          () => CompanyApi.remove(backend, userId),
          S.cpRemoved,
          () => ksConfirmLoss(S.cpRemoveTitle(them), S.cpRemoveMsg, S.cpRemoveBtn),
        ),
    },
  };
};
