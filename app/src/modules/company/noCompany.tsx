import HomesIcon from "~icons/material-symbols/home-outline-rounded";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import { KsCard, KsGroup, KsNote, KsRow } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { KestrinPermissions } from "@/utils/permissions";
import { failureOf, isForbidden } from "@/utils/services/failure/failureOf";
import { whyForbidden } from "@/utils/services/failure/whyNotDone";
import { NoAccess } from "@/widgets/page/NoAccess";
import { companyWhy } from "./companyWhy";

export const NoCompany = () => {
  const isStaff = useLogin(({ user }) => KestrinPermissions.isAdmin(user));
  return (
    <>
      <KsCard>
        <KsNote icon={InfoIcon} text={isStaff ? S.cwNoAccount : S.coNone} />
      </KsCard>
      {/* People who look for the members of their family here find the link to them. */}
      {!isStaff && (
        <KsGroup>
          <KsRow
            icon={HomesIcon}
            title={S.hmTitle}
            subtitle={S.hmSubtitle}
            onTap={() => navigateTo("/homes")}
          />
        </KsGroup>
      )}
    </>
  );
};

/**
 * For `instead` on a company's page: explains failures that a retry can't change. A home has no company, and people
 * without access to it have none from another site either.
 */
export const noCompany = (error: unknown) => {
  if (failureOf(error).codes?.includes("no_account")) return <NoCompany />;
  return isForbidden(error) && <NoAccess isWholePage={false} why={whyForbidden(error, companyWhy)} />;
};
