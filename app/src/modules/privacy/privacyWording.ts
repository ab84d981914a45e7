/*
 * Turns privacy data and errors into the texts and colours that the privacy page and its forms
 * show. The functions keep no state and work from already parsed values, so they deal with missing
 * dates and references but not with unknown kinds or statuses.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import type { PrivacyNotice } from "@/utils/services/brand/privacyNotice";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { PrivacyRequest, RequestKind } from "./PrivacyApi";

/**
 * The texts for a nominee's name and contact are the same ones that NomineeForm shows under an
 * empty field, so both checks read alike.
 */
export const privacyWhy = (error: unknown): string =>
  whyNotDone(error, S.cmSomethingWrong, {
    request_kind: S.prwKind,
    request_details: S.prwDetails,
    requests_open: S.prwOpen,
    nominee_name: S.prwNomName,
    nominee_contact: S.prwNomContact,
    nominee_relationship: S.prwNomRelationship,
    demo_off: S.tfwDemo,
    forbidden: S.tfwForbidden,
    401: S.tfwSignIn,
  });

/**
 * Names the version that was agreed to, which may be older than the current one: with notice 3 and
 * consent to 2, the line says 2. The current version appears only when there is no consent.
 */
export const consentLine = ({ version, consent }: PrivacyNotice): string => {
  if (!consent) return S.prvVersion(version);
  return consent.at
    ? S.prvAgreedOn(consent.version, dateText(consent.at, "date"))
    : S.prvAgreed(consent.version);
};

interface KindWording {
  readonly name: string;
  readonly hint?: string;
  /** The request can't be answered without them. */
  readonly needsDetails?: true;
}

/**
 * The table is indexed by RequestKind, so a kind added to requestKinds needs an entry here as
 * well. Leaving out needsDetails makes the details optional in RequestForm.
 */
export const kindWording = (kind: RequestKind): KindWording =>
  (
    {
      access: { name: S.prvKindAccess },
      correction: { name: S.prvKindCorrection, hint: S.prvHintCorrection, needsDetails: true },
      erasure: { name: S.prvKindErasure, hint: S.prvHintErasure },
      grievance: { name: S.prvKindGrievance, hint: S.prvHintGrievance, needsDetails: true },
      nomination: { name: S.prvKindNomination },
      withdrawal: { name: S.prvKindWithdrawal },
      other: { name: S.prvKindOther, needsDetails: true },
    } as const
  )[kind];

/**
 * Needs one entry for each status that PrivacyRequest can hold. The result is spread straight into
 * the pill's props.
 */
export const statusPill = ({ status }: PrivacyRequest) =>
  ({
    open: { label: S.prvStatusOpen, color: Ks.palette.accent },
    in_progress: { label: S.cmInProgress, color: Ks.palette.warning },
    done: { label: S.done, color: Ks.palette.success },
    rejected: { label: S.prvStatusRejected, color: Ks.palette.danger },
  })[status];

/** The reference, and when the answer came or is due. */
export const requestLine = ({ id, status, dueAt, resolvedAt }: PrivacyRequest): string => {
  const isWaiting = status === "open" || status === "in_progress";
  // An answer date wins whatever the status. The due date counts only while the request is
  // waiting, so a rejected request without an answer date shows neither.
  const when = resolvedAt
    ? S.prvAnswered(dateText(resolvedAt, "date"))
    : isWaiting && dueAt && S.prvDue(dateText(dueAt, "date"));
  // Drops an empty reference or a missing date, so that no separator is left dangling.
  return [id, when].filter(Boolean).join(" · ");
};

/**
 * Without a due date the receipt names just the reference.
 */
export const receivedLine = ({ id, dueAt }: PrivacyRequest): string =>
  dueAt ? S.prvReceivedBy(id, dateText(dueAt, "date")) : S.prvReceived(id);
