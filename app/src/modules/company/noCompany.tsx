import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { KsCard, KsNote } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { KestrinPermissions } from "@/utils/permissions";
import { failureOf } from "@/utils/services/failure/failureOf";

export const NoCompany = () => {
  const isStaff = useLogin(({ user }) => KestrinPermissions.isAdmin(user));
  return (
    <KsCard>
      <KsNote icon={InfoIcon} text={isStaff ? S.cwNoAccount : S.coNone} />
    </KsCard>
  );
};

/** For the `instead` of a company's page: a home has none, and trying again won't change that. */
export const noCompany = (error: unknown) => failureOf(error).codes?.includes("no_account") && <NoCompany />;
