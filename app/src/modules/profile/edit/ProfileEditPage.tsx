/*
 * Shows the form for the user's own profile. `useProfileForm` loads, holds and saves the draft;
 * the fields here read from it and report each change back. Problems are worked out again on each
 * render from what differs between the loaded profile and the draft. The one piece of state kept
 * here is the field that people are typing in, which holds its error back.
 */
import { useState } from "react";
import { KsButton, KsCard, KsCheckbox, KsFieldRow, KsForm, KsSelect, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { KsPage } from "@/widgets/page/KsPage";
import { getAllLanguages, getLocalizedLanguageName } from "../languages";
import { UnitSystems } from "../UnitSystems";
import { HomeDashboardField } from "./HomeDashboardField";
import { PhoneFields } from "./PhoneFields";
import { changesIn, problemsOf, type ProfileDraft } from "./profileDraft";
import { useProfileForm } from "./useProfileForm";

export const ProfileEditPage = () => {
  const editing = useProfileForm();
  return (
    <KsPage title={S.editProfile} load={editing.form.load} skeleton="detail">
      {(draft) => <ProfileFields draft={draft} {...editing} />}
    </KsPage>
  );
};

/**
 * Gets the draft as a property of its own, because the page calls this once there is one, while
 * `form.draft` may still be undefined.
 */
const ProfileFields = (props: ReturnType<typeof useProfileForm> & { draft: ProfileDraft }) => {
  const { form, draft, discard } = props;
  const { saving, change } = form;
  // Without a loaded state to compare with, the draft is compared with itself, which gives no
  // changes and so no problems.
  const problems = problemsOf(changesIn(form.before ?? draft, draft));
  // No error shows while people are still typing.
  const [typingIn, setTypingIn] = useState<keyof typeof problems>();

  // `problem` is passed on at once and `error` waits until people leave the field. With "ada@"
  // half typed, the field already knows of a problem but shows no error. These properties are
  // spread after those of `form.field`, so they win where both set the same one.
  const checked = (name: keyof typeof problems) => ({
    problem: problems[name],
    error: typingIn === name ? undefined : problems[name],
    // Input and not focus starts the wait: an error that is already there stays visible until
    // people begin to correct it.
    onInput: () => setTypingIn(name),
    // Leaving the field brings its error out, if there is one.
    onBlur: () => setTypingIn(undefined),
  });
  // A stored language stays in the list, even if it isn't on offer.
  const languages = [...new Set([...getAllLanguages(), draft.lang])];

  // While a save runs, `inert` shuts out clicks and keys in both cards, so the draft can't drift
  // from what is being sent. Discarding is off during that time too, and whenever nothing is
  // unsaved.
  return (
    <>
      <KsForm onSubmit={() => void form.save()}>
        <div inert={saving}>
          <KsCard gap={14}>
            <KsTextField
              required
              inputMode="email"
              label={S.email}
              autoComplete="email"
              {...form.field("email")}
              {...checked("email")}
            />
            <KsFieldRow>
              <KsTextField label={S.firstName} autoComplete="given-name" {...form.field("firstName")} />
              <KsTextField label={S.lastName} autoComplete="family-name" {...form.field("lastName")} />
            </KsFieldRow>
            <PhoneFields {...form.field("phone")} {...checked("phone")} />
          </KsCard>
        </div>
        <div inert={saving}>
          <KsCard gap={14}>
            <KsFieldRow least={10}>
              <KsSelect
                required
                label={S.language}
                options={languages.map((value) => ({ value, label: getLocalizedLanguageName(value) }))}
                {...form.field("lang")}
              />
              <KsSelect
                required
                label={S.unitSystem}
                options={UnitSystems.values.map((value) => ({
                  value,
                  label: UnitSystems.getLocalizedName(value),
                }))}
                {...form.field("unitSystem")}
              />
            </KsFieldRow>
            <HomeDashboardField {...form.field("homeDashboardId")} />
            <KsCheckbox
              label={S.hideHomeDashboardToolbar}
              checked={draft.homeDashboardHideToolbar}
              onChange={(homeDashboardHideToolbar) => change({ homeDashboardHideToolbar })}
            />
          </KsCard>
        </div>
      </KsForm>
      <KsButton look="outlined" danger disabled={!form.unsaved || saving} onClick={() => void discard()}>
        {S.discardChanges}
      </KsButton>
      <FormBar form={form} label={S.applyChanges} />
    </>
  );
};
