/*
 * Translates between the stored user and the draft that the form edits. `draftOf` fills every gap
 * with a default, `changesIn` finds what people have altered, `problemsOf` checks that, and
 * `withChanges` puts it into a user record. Passing on the changes and not the whole draft lets
 * them go into a newer record without undoing what others have changed there.
 */
import type { User } from "@kestrin/client";
import { emailProblem } from "@/utils/emailProblem";
import { S } from "@/generated/S";
import type { Locale } from "@/utils/locale/matchLocale";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { getCurrentLocale } from "../languages";
import { UnitSystems, type UnitSystem } from "../UnitSystems";
import { internationalForm, readPhone, type Phone } from "./phoneNumbers";

export interface ProfileDraft {
  readonly email: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly phone: Phone;
  readonly lang: Locale;
  readonly unitSystem: UnitSystem;
  readonly homeDashboardId: string | null;
  readonly homeDashboardHideToolbar: boolean;
}

/** The fields that people have changed. */
export type ProfileChanges = Partial<ProfileDraft>;

/**
 * The toolbar is hidden unless the setting reads as "false": a missing value or "maybe" gives
 * true, and both false and "false" give false.
 */
export const draftOf = (user: User, onScreen?: Locale): ProfileDraft => {
  const info = user.additionalInfo ?? {};
  return {
    email: user.email,
    firstName: user.firstName ?? "",
    lastName: user.lastName ?? "",
    phone: readPhone(user.phone),
    lang: getCurrentLocale(user, onScreen),
    unitSystem: UnitSystems.fromString(info["unitSystem"]),
    homeDashboardId: read.text(info["homeDashboardId"]) ?? null,
    homeDashboardHideToolbar: read.asText(info["homeDashboardHideToolbar"]) !== "false",
  };
};

/**
 * Compares by content, because `readPhone` builds a new object each time and the phone would
 * otherwise count as changed in every draft.
 */
export const changesIn = (before: ProfileDraft, draft: ProfileDraft): ProfileChanges =>
  Object.fromEntries(
    Object.entries(draft).filter(([name, value]) => !sameJson(value, before[name as keyof ProfileDraft])),
  );

/** Checks only changed fields: an invalid stored number must not keep people from changing their name. */
export const problemsOf = ({ email, phone }: ProfileChanges) => ({
  email: email === undefined ? undefined : emailProblem(email),
  phone: phone?.number.trim() && !internationalForm(phone) ? S.phoneIsInvalid : undefined,
});

/** A copy of the user with the changes. Everything else is kept, even what this app can't read. */
export const withChanges = (user: User, changes: ProfileChanges): User => {
  // The defaults come from the user passed in, and the changes go over them.
  const draft = { ...draftOf(user), ...changes };
  // The phone is taken out first and put back if there is one. With the number "" there is none to
  // put back, so the key disappears; left in `rest`, the old number would return.
  const { phone: storedPhone, ...rest } = user;
  const phone = changes.phone ? internationalForm(changes.phone) : storedPhone;
  // The stored settings come first, so unknown ones stay and the four below replace their own. An
  // untouched language is written back as it was stored, such as "de_DE", and not as the draft
  // reads it.
  return {
    ...rest,
    email: draft.email.trim(),
    firstName: draft.firstName.trim(),
    lastName: draft.lastName.trim(),
    ...(phone && { phone }),
    additionalInfo: {
      ...user.additionalInfo,
      lang: changes.lang ?? read.text(user.additionalInfo?.["lang"]) ?? draft.lang,
      unitSystem: draft.unitSystem.toUpperCase(),
      homeDashboardId: draft.homeDashboardId,
      homeDashboardHideToolbar: draft.homeDashboardHideToolbar,
    },
  };
};
