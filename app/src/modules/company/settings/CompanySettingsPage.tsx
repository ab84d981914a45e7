import CheckIcon from "~icons/material-symbols/check-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import {
  KsCard,
  KsFab,
  KsForm,
  KsGroup,
  KsNote,
  KsRow,
  KsSectionHeader,
  KsTextField,
  openLayer,
} from "@/config/themes";
import { useServices } from "@/core/context/services";
import { together } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhy } from "../companyWhy";
import { noCompany } from "../noCompany";
import styles from "./CompanySettingsPage.module.css";
import { SignInSecurity } from "./SignInSecurity";
import { TimezoneSheet } from "./TimezoneSheet";
import { useProfileForm } from "./useProfileForm";

const fields = () =>
  [
    { key: "name", label: S.cgName, type: "text" },
    { key: "email", label: S.cgEmail, type: "email" },
    { key: "phone", label: S.phone, type: "tel" },
    { key: "address", label: S.address, type: "text" },
    { key: "address2", label: S.cgAddress2, type: "text" },
    { key: "city", label: S.city, type: "text" },
    { key: "state", label: S.cgState, type: "text" },
    { key: "zip", label: S.cgPostcode, type: "text" },
    { key: "country", label: S.country, type: "text" },
  ] as const;

export const CompanySettingsPage = () => {
  const { backend } = useServices();
  const { profile, valueOf, edit, canSave, save, isSaving } = useProfileForm();
  const security = useLoad({ key: companyKeys.security, load: () => CompanyApi.security(backend) });
  const zone = valueOf("timezone");

  const pickZone = async () => {
    const picked = await openLayer<string>((layer) => <TimezoneSheet layer={layer} current={zone} />);
    if (picked !== undefined) edit("timezone", picked);
  };

  return (
    <KsPage
      title={S.cgTitle}
      subtitle={profile.data?.values.name ?? ""}
      load={together(profile, security)}
      why={companyWhy}
      instead={noCompany}
      fab={canSave && <KsFab label={S.wtSave} icon={CheckIcon} busy={isSaving} onTap={save} />}
    >
      {([{ canEdit, contactAvailable }, signIn]) => (
        <>
          <div>
            <KsSectionHeader title={S.profile} />
            <KsCard>
              <KsForm onSubmit={save}>
                <div className={styles.fields}>
                  {fields()
                    .filter(({ key }) => contactAvailable || key === "name")
                    .map(({ key, label, type }) => (
                      <KsTextField
                        key={key}
                        label={label}
                        type={type}
                        autoCapitalize={type === "email" ? "none" : "words"}
                        readOnly={!canEdit || isSaving}
                        value={valueOf(key)}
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
              subtitle={zone || S.cgOwnTime}
              icon={ClockIcon}
              onTap={canEdit && !isSaving ? () => void pickZone() : undefined}
            />
          </KsGroup>
          <KsNote text={S.cgTimeNote} />
          {!canEdit && <KsNote text={S.cgOnlyAdmins} />}
          <SignInSecurity security={signIn} onChanged={(fresh) => security.showAtOnce(() => fresh).keep()} />
        </>
      )}
    </KsPage>
  );
};
