/*
 * Shows the company's profile for editing, with sign-in security below it. The text fields and the
 * time zone are drafts in one form: an edit replaces a single value there, and the backend gets
 * them together on save. Security is a separate load with its own action in SignInSecurity, so the
 * save bar does not cover it. The page's reload covers both.
 */
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import {
  KsCard,
  KsForm,
  KsGroup,
  KsNote,
  KsRow,
  KsSectionHeader,
  KsTextField,
  openLayer,
} from "@/config/themes";
import { together } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { FormBar } from "@/widgets/form/FormBar";
import { saveOver } from "@/widgets/form/saveOver";
import { useForm } from "@/widgets/form/useForm";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import { noCompany } from "../noCompany";
import styles from "./CompanySettingsPage.module.css";
import type { ProfileKey } from "./CompanyProfile";
import { SignInSecurity } from "./SignInSecurity";
import { TimezoneSheet } from "./TimezoneSheet";

/**
 * A function, so that the labels are read from S at each render and not once when the module
 * loads. The time zone is a profile key too, but it is left out because it has its own row and
 * picker.
 */
const fields = () =>
  [
    { key: "name", label: S.cgName, mode: "text" },
    { key: "email", label: S.cgEmail, mode: "email" },
    { key: "phone", label: S.phone, mode: "tel" },
    { key: "address", label: S.address, mode: "text" },
    { key: "address2", label: S.cgAddress2, mode: "text" },
    { key: "city", label: S.city, mode: "text" },
    { key: "state", label: S.cgState, mode: "text" },
    { key: "zip", label: S.cgPostcode, mode: "text" },
    { key: "country", label: S.country, mode: "text" },
  ] as const;

export const CompanySettingsPage = () => {
  const form = useForm({
    about: companyKeys.profile,
    ...saveOver({
      read: ({ backend }) => CompanyApi.profile(backend),
      // Hands over the stored values beside the edited ones, so that saveProfile can compare the
      // two.
      write: ({ values }, { backend }, stored) => CompanyApi.saveProfile(backend, values, stored.values),
    }),
    // A name of nothing but spaces counts as missing. The trimming is for this test only, and the
    // text stays as typed.
    check: ({ values }) => (values.name.trim() ? undefined : S.cgNeedName),
    done: S.cdSaved,
    // Hands on the error alone, so no further argument from the form can reach companyWhy.
    failed: (error) => companyWhy(error),
  });
  // Kept apart from the form, so a failure here shows in its own place in the page and the profile
  // stays usable.
  const security = useLoad({
    key: companyKeys.security,
    load: ({ backend }) => CompanyApi.security(backend),
  });
  // Starts from the profile that the form passes in, not from the one last rendered, so a second
  // edit in quick succession keeps the first. Both levels are copied because the values are
  // read-only.
  const edit = (key: ProfileKey, text: string) =>
    form.change((profile) => ({ ...profile, values: { ...profile.values, [key]: text } }));

  const pickZone = async (zone: string) => {
    const picked = await openLayer<string>((layer) => <TimezoneSheet layer={layer} current={zone} />);
    // Empty text is a real choice, each person's own time, so this tests for undefined. A plain
    // truth test would ignore that choice.
    if (picked !== undefined) edit("timezone", picked);
  };

  // Without contactAvailable only the name remains of the nine text fields, but the time zone row
  // stays. While a save runs, the fields are read-only and the zone row has no tap, so the draft
  // cannot change under it.
  return (
    <KsPage
      title={S.cgTitle}
      subtitle={form.before?.values.name ?? ""}
      load={{ ...form.load, reload: together(form.load, security).reload }}
      why={companyWhy}
      instead={noCompany}
    >
      {({ values, canEdit, contactAvailable }) => (
        <>
          <div>
            <KsSectionHeader title={S.profile} />
            <KsCard>
              <KsForm onSubmit={() => void form.save()}>
                <div className={styles.fields}>
                  {fields()
                    .filter(({ key }) => contactAvailable || key === "name")
                    .map(({ key, label, mode }) => (
                      <KsTextField
                        key={key}
                        label={label}
                        inputMode={mode}
                        autoCapitalize={mode === "email" ? "none" : "words"}
                        readOnly={!canEdit || form.saving}
                        value={values[key]}
                        onChange={(text) => edit(key, text)}
                      />
                    ))}
                </div>
              </KsForm>
            </KsCard>
          </div>
          <KsGroup>
            <KsRow
              title={S.cgTimeZone}
              subtitle={values.timezone || S.cgOwnTime}
              icon={ClockIcon}
              onTap={canEdit && !form.saving ? () => void pickZone(values.timezone) : undefined}
            />
          </KsGroup>
          <KsNote text={S.cgTimeNote} />
          {!canEdit && <KsNote text={S.cgOnlyAdmins} />}
          <Loaded small load={security} why={companyWhy}>
            {(signIn) => <SignInSecurity security={signIn} showAtOnce={security.showAtOnce} />}
          </Loaded>
          <FormBar hidden={!form.unsaved} form={form} label={S.wtSave} />
        </>
      )}
    </KsPage>
  );
};
