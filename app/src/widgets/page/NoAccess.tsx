import LockIcon from "~icons/material-symbols/lock-outline";
import { KsAppBar, KsEmptyState, KsNote } from "@/config/themes";
import { S } from "@/generated/S";

interface Props {
  isWholePage?: boolean;
  /** For a tile, a card or a section among others. */
  small?: boolean;
}

/** In place of a page, or a part of one, that isn't for whoever opened it. */
export const NoAccess = ({ isWholePage = true, small = false }: Props) => {
  const refusal = (
    <div data-refused>
      {small ? (
        <KsNote icon={LockIcon} text={S.cmNoAccess} />
      ) : (
        <KsEmptyState icon={LockIcon} title={S.cmNoAccess} />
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
