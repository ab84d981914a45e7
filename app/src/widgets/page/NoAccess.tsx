import LockIcon from "~icons/material-symbols/lock-outline";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** In place of a page that isn't for whoever opened its address. */
export const NoAccess = ({ isWholePage = true }: { isWholePage?: boolean }) => {
  const refusal = (
    <div data-refused>
      <KsEmptyState icon={LockIcon} title={S.cmNoAccess} />
    </div>
  );
  if (!isWholePage) return refusal;
  return (
    <>
      <KsAppBar title={S.permissions} />
      <main>{refusal}</main>
    </>
  );
};
