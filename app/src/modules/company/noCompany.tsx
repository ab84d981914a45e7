import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { KsCard, KsNote } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { KestrinPermissions } from "@/utils/permissions";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";

export const NoCompany = () => {
  const isStaff = useLogin(({ user }) => KestrinPermissions.isAdmin(user));
  return (
    <KsCard>
      <KsNote icon={InfoIcon} text={isStaff ? S.cwNoAccount : S.coNone} />
    </KsCard>
  );
};

/** For the `instead` of a company's page: a home has none, and trying again won't change that. */
export const noCompany = (error: unknown) =>
  error instanceof KestrinBackendException && error.reply["error"] === "no_account" && <NoCompany />;
