import LockIcon from "~icons/material-symbols/lock-outline";
import { KsAppBar, KsEmptyState, KsNote } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { KestrinPermissions } from "@/utils/permissions";
import { OtherSites } from "./OtherSites";

interface Props {
  isWholePage?: boolean;
  /** The server refused the thing itself, which may belong to another site of the company. */
  isThing?: boolean;
  /** For a tile, a card or a section among others. */
  small?: boolean;
  /** Additional information. */
  why?: string | undefined;
}

/** Shown in place of a page, or a part of one, to which the user has no access. */
export const NoAccess = ({ isWholePage = true, isThing = false, small = false, why }: Props) => {
  const isAdmin = useLogin(({ user }) => KestrinPermissions.isAdmin(user));
  /** What is closed to an administrator belongs to a company. */
  const whoOpens = isAdmin ? S.cwNoAccount : S.cmAdminsOpen;
  const refusal = (
    <div data-refused>
      {small ? (
        <KsNote icon={LockIcon} text={why ?? S.cmNoAccess} />
      ) : (
        <KsEmptyState
          icon={LockIcon}
          title={S.cmNoAccess}
          message={why ?? (isThing ? undefined : whoOpens)}
          extra={isThing && <OtherSites />}
        />
      )}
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
