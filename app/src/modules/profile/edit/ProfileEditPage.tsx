import type { User } from "@kestrin/client";
import { useId, useState } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import {
  KsButton,
  KsCard,
  KsCheckbox,
  KsFieldRow,
  KsForm,
  KsGradientButton,
  KsSelect,
  KsTextField,
} from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { localeTag } from "@/utils/locale/locale";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { getAllLanguages, getLocalizedLanguageName } from "../languages";
import { UnitSystems } from "../UnitSystems";
import { useProfile } from "../useProfile";
import { HomeDashboardField } from "./HomeDashboardField";
import { PhoneFields } from "./PhoneFields";
import styles from "./ProfileEditPage.module.css";
import { useProfileForm } from "./useProfileForm";

export const ProfileEditPage = () => {
  const user = useLogin((state) => state.user);
  return (
    <KsPage title={`${S.edit} ${S.profile.toLocaleLowerCase(localeTag())}`}>
      {user ? <ProfileForm user={user} /> : <UserToCome />}
    </KsPage>
  );
};

/** The sign-in could not read the user. */
const UserToCome = () => <Loaded load={useProfile()}>{() => null}</Loaded>;

const ProfileForm = ({ user }: { user: User }) => {
  const { draft, problems, isPristine, isSaving, change, changeLanguage, save, discard } =
    useProfileForm(user);
  // Nobody is told off in the middle of a word.
  const [typingIn, setTypingIn] = useState<keyof typeof problems>();
  const form = useId();

  const checked = (name: keyof typeof problems) => ({
    problem: problems[name],
    error: typingIn === name ? undefined : problems[name],
    onInput: () => setTypingIn(name),
    onBlur: () => setTypingIn(undefined),
  });
  // A stored language that isn't on offer shows all the same.
  const languages = [...new Set([...getAllLanguages(), draft.lang])];

  return (
    <>
      <KsForm id={form} onSubmit={save}>
        <KsCard>
          <div className={styles.fields} inert={isSaving}>
            <KsTextField
              required
              type="email"
              label={S.email}
              autoComplete="email"
              value={draft.email}
              onChange={(email) => change({ email })}
              {...checked("email")}
            />
            <KsFieldRow>
              <KsTextField
                label={S.firstName}
                autoComplete="given-name"
                value={draft.firstName}
                onChange={(firstName) => change({ firstName })}
              />
              <KsTextField
                label={S.lastName}
                autoComplete="family-name"
                value={draft.lastName}
                onChange={(lastName) => change({ lastName })}
              />
            </KsFieldRow>
            <PhoneFields value={draft.phone} onChange={(phone) => change({ phone })} {...checked("phone")} />
          </div>
        </KsCard>
        <KsCard>
          <div className={styles.fields} inert={isSaving}>
            <KsFieldRow least={10}>
              <KsSelect
                required
                label={S.language}
                options={languages.map((value) => ({ value, label: getLocalizedLanguageName(value) }))}
                value={draft.lang}
                onChange={changeLanguage}
              />
              <KsSelect
                required
                label={S.unitSystem}
                options={UnitSystems.values.map((value) => ({
                  value,
                  label: UnitSystems.getLocalizedName(value),
                }))}
                value={draft.unitSystem}
                onChange={(unitSystem) => change({ unitSystem })}
              />
            </KsFieldRow>
            <HomeDashboardField
              value={draft.homeDashboardId}
              onChange={(homeDashboardId) => change({ homeDashboardId })}
            />
            <KsCheckbox
              label={S.hideHomeDashboardToolbar}
              checked={draft.homeDashboardHideToolbar}
              onChange={(homeDashboardHideToolbar) => change({ homeDashboardHideToolbar })}
            />
          </div>
        </KsCard>
      </KsForm>
      <KsGradientButton type="submit" form={form} icon={CheckIcon} label={S.applyChanges} busy={isSaving} />
      <KsButton look="outlined" danger disabled={isPristine || isSaving} onClick={() => void discard()}>
        {S.discardChanges}
      </KsButton>
    </>
  );
};
