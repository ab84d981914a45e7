/*
 * Turns a failed load, save or action into one sentence for the user. companyWhy builds a table
 * from error codes to sentences, some fixed and some filled from the reply's details, and
 * whyNotDone picks from it or uses the fallback. companyWhyAny changes only the sentence for
 * something that is gone. whyActionFailed prefers the backend's own text and turns to
 * companyWhyAny when that text is merely a code.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { failureOf } from "@/utils/services/failure/failureOf";
import { inItsWords, whyNotDone } from "@/utils/services/failure/whyNotDone";
import * as read from "@/utils/read";

type Sentences = Readonly<Record<string, string | undefined>>;

/**
 * A function and not a constant, so the sentences are read from S whenever a failure is worded.
 */
const plain = (): Sentences => ({
  forbidden: S.cwForbidden,
  bad_role: S.cwBadRole,
  email_invalid: S.cwEmailInvalid,
  already_member: S.cwAlreadyMember,
  email_taken: S.cwEmailTaken,
  self: S.cwSelf,
  owner_uninvite: S.cwOwnerUninvite,
  already_active: S.cwAlreadyActive,
  no_name: S.cwRoleName,
  no_features: S.cwRoleFeatures,
  taken: S.cwRoleTaken,
  no_account: S.cwNoAccount,
  demo_off: S.cwDemo,
  site_name: S.cwSiteName,
  site_name_long: S.cwSiteNameLong,
  site_name_taken: S.cwSiteNameTaken,
  main_site: S.cwMainSite,
  no_site: S.cwNoSite,
  admin_all_sites: S.cwAdminAllSites,
  account_suspended: S.cwSuspendedYou,
  retention_invalid: S.cwRetentionInvalid,
  bad_range: S.cwBadRange,
  no_devices: S.cwNoDevices,
  confirm_mismatch: S.cwConfirmMismatch,
  delete_pending: S.cwDeletePending,
  company_name: S.cwCompanyName,
  field_text: S.cwFieldText,
  phone_invalid: S.cwPhoneInvalid,
  zip_invalid: S.cwZipInvalid,
  timezone_invalid: S.cwTimezoneInvalid,
  changed_meanwhile: S.cwChangedMeanwhile,
  no_contact_store: S.cwNoContactStore,
  upstream_error: S.cwCloudDown,
  logo_not_image: S.cwLogoNotImage,
  accent_invalid: S.cwAccentInvalid,
  feature_not_entitled: S.cwNotInPlan,
  bad_who: S.cwKeyWho,
  bad_issuer: S.cwSsoIssuer,
  no_client: S.cwSsoClient,
  no_secret: S.cwSsoSecret,
  no_domain: S.cwSsoNoDomain,
});

/** A sentence that needs a missing detail is left out. */
const withDetails = (details: JsonObject): Sentences => {
  // Gives undefined when the detail isn't a whole number, so the caller's ?? can try the next
  // sentence, or the code is left without one.
  const counted = (name: string, say: (count: number) => string) => {
    const count = read.whole(details[name]);
    return count === undefined ? undefined : say(count);
  };
  // Numbers are accepted too, so a company named 42 is quoted as "42". Any other type, a list
  // included, gives no sentence.
  const quoted = (name: string, say: (text: string) => string) => {
    const value = details[name];
    return typeof value === "string" || typeof value === "number" ? say(String(value)) : undefined;
  };
  // For site_not_empty the devices are tried before the people: with 2 devices and 4 people, only
  // the devices are mentioned. Some codes have a default instead of staying unworded: a sites
  // limit without a number counts as 1, and too_many assumes 30.
  return {
    limit_reached:
      details["key"] === "sites"
        ? S.cwPlanFullSites(read.whole(details["limit"]) ?? 1)
        : (counted("limit", S.cwPlanFull) ?? S.cwPlanFullAny),
    site_not_empty: counted("devices", S.cwSiteHasDevices) ?? counted("people", S.cwSiteHasPeople),
    too_many: S.cwRoleTooMany(read.whole(details["limit"]) ?? 30),
    field_long: counted("max", S.cwFieldLong),
    company_name_taken: quoted("name", S.cwCompanyNameTaken),
    logo_too_large: counted("maxKb", S.cwLogoTooLarge),
    bad_days: counted("max", S.cwKeyDays),
    bad_ip: quoted("value", S.cwKeyIp),
    too_many_ips: counted("max", S.cwKeyIps),
    bad_domain: quoted("domains", S.cwSsoBadDomain),
    public_domain: quoted("domains", S.cwSsoPublicDomain),
    unused_domain: quoted("domains", S.cwSsoUnusedDomain),
    taken_domain: quoted("domains", S.cwSsoTakenDomain),
  };
};

/**
 * One sentence for a company page that didn't load, or a form that wasn't saved. "Not found" is taken to mean a
 * person, unless `anyGone`.
 */
export const companyWhy = (
  error: unknown,
  { fallback = S.cmSomethingWrong, anyGone = false } = {},
): string => {
  const { status, reply = {} } = failureOf(error);
  // Has to come before the table, or a 401 whose reply carries a known code such as "self" would
  // be worded by that code instead of asking for a sign-in.
  if (status === 401) return S.cwSignIn;
  return whyNotDone(error, fallback, {
    ...plain(),
    ...withDetails(read.object(reply["details"])),
    gone: anyGone ? S.cwGoneAny : S.cwGone,
    unanswered: S.cwNetwork,
  });
};

/** The same for the pages that aren't about people. */
export const companyWhyAny = (error: unknown): string => companyWhy(error, { anyGone: true });

/** For a refused action: the backend's own words, but a sentence in place of a bare code such as "not_found". */
export const whyActionFailed = (error: unknown): string => {
  const { said = "", codes = [] } = failureOf(error);
  // Both tests are needed. "Taken" is a single word but not among the codes, so it is kept as the
  // backend's message; "Not while it is moved." fails the pattern even where it arrived in place
  // of a code. With nothing said, the pattern fails as well and inItsWords decides.
  const isBareCode = codes.includes(said) && /^\w+$/.test(said);
  return isBareCode ? companyWhyAny(error) : inItsWords(error);
};
