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
      {/* Who looks for a family's people here finds the way to them. */}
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
 * For the `instead` of a company's page: a home has none, and whoever may not see it may not from another site either.
 * Trying again won't change that.
 */
export const noCompany = (error: unknown) => {
  if (failureOf(error).codes?.includes("no_account")) return <NoCompany />;
  return isForbidden(error) && <NoAccess isWholePage={false} why={whyForbidden(error, companyWhy)} />;
};
