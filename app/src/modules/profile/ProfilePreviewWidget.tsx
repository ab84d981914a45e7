/*
 * Lays out a user's details and the actions on their account. The caller hands in the user, and
 * nothing here changes it: the name and role go to the card on top, the account's facts to one
 * column, and security and privacy to the other. Two of the rows lead to other pages, while export
 * and deletion run through `useAccountActions`.
 */
import type { User } from "@kestrin/client";
import NameIcon from "~icons/material-symbols/badge-outline-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import ExportIcon from "~icons/material-symbols/download-rounded";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import LanguageIcon from "~icons/material-symbols/language";
import LockIcon from "~icons/material-symbols/lock-outline";
import MailIcon from "~icons/material-symbols/mail-outline-rounded";
import RulerIcon from "~icons/material-symbols/straighten-outline-rounded";
import {
  Ks,
  KsCard,
  KsGroup,
  KsIconChip,
  KsLine,
  KsRow,
  KsSpinner,
  KsStatusPill,
  type Icon,
} from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { displayName, getAuthorityName } from "@/utils/userWording";
import { Column, Columns } from "@/widgets/page/Columns";
import { getCurrentLocale, getLocalizedLanguageName } from "./languages";
import styles from "./ProfilePreviewWidget.module.css";
import { UnitSystems } from "./UnitSystems";
import { useAccountActions } from "./useAccountActions";

/**
 * Shared by the security rows, the export row and the role's pill. The deletion row goes without
 * it, because it is marked as dangerous.
 */
const tint = Ks.palette.violet;

export const ProfilePreviewWidget = ({ user }: { user: User }) => {
  // The rows start these and don't wait for them. The export shows a spinner in its row while it
  // is busy; the deletion has no such mark here.
  const { exportData, deleteAccount } = useAccountActions();
  // The settings are untyped and may be missing altogether, so a unit system that can't be read is
  // shown as the automatic one.
  const units = UnitSystems.fromString(user.additionalInfo?.["unitSystem"]);
  return (
    <>
      <Identity user={user} />
      <Columns>
        <Column>
          <KsGroup title={S.prfAccount}>
            <Fact icon={MailIcon} label={S.email} value={user.email} />
            <Fact icon={NameIcon} label={S.firstName} value={user.firstName} />
            <Fact icon={NameIcon} label={S.lastName} value={user.lastName} />
            <Fact
              icon={LanguageIcon}
              label={S.language}
              value={getLocalizedLanguageName(getCurrentLocale(user))}
            />
            <Fact icon={RulerIcon} label={S.unitSystem} value={UnitSystems.getLocalizedName(units)} />
          </KsGroup>
        </Column>
        <Column>
          <KsGroup title={S.security}>
            <KsRow
              icon={KeyIcon}
              tint={tint}
              title={S.twofactorAuthentication}
              onTap={() => navigateTo("/login/mfaConfigure")}
            />
            <KsRow
              icon={LockIcon}
              tint={tint}
              title={S.changePassword}
              onTap={() => navigateTo("/profile/changePassword")}
            />
          </KsGroup>
          <KsGroup title={S.prfPrivacyData}>
            <KsRow
              icon={ExportIcon}
              tint={tint}
              title={S.prfExport}
              trailing={exportData.isBusy() && <KsSpinner size={20} />}
              onTap={() => void exportData.run()}
            />
            <KsRow icon={DeleteIcon} danger title={S.prfDelete} onTap={() => void deleteAccount.run()} />
          </KsGroup>
        </Column>
      </Columns>
    </>
  );
};

/**
 * The card with the user's initial, name and role. The initial is hidden from screen readers,
 * since the name beside it says the same.
 */
const Identity = ({ user }: { user: User }) => {
  const name = displayName(user);
  // Taking a string apart goes by whole characters, so a first letter made of two code units isn't
  // cut in half. "ada" gives "a", shown as "A", and an empty name falls back to "A".
  const [initial = "A"] = name;
  const role = getAuthorityName(user);
  return (
    <KsCard>
      <KsLine gap={14}>
        <span className={styles.initial} aria-hidden>
          {initial.toUpperCase()}
        </span>
        <div className={styles.who}>
          <h2 dir="auto">{name}</h2>
          {role && <KsStatusPill label={role} color={tint} />}
        </div>
      </KsLine>
    </KsCard>
  );
};

/**
 * One labelled line. A missing value and one of nothing but spaces both show a dash, so the line
 * never looks empty. `bdi` keeps a value in a right-to-left script from disturbing the text around
 * it.
 */
const Fact = ({ icon, label, value }: { icon: Icon; label: string; value: string | undefined }) => (
  <KsLine gap={14} className={styles.fact}>
    <span data-leading>
      <KsIconChip icon={icon} size={36} />
    </span>
    <dl>
      <dt>{label}</dt>
      <dd>
        <bdi>{value?.trim() || "—"}</bdi>
      </dd>
    </dl>
  </KsLine>
);
