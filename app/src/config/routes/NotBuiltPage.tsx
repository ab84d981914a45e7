import { useLocation } from "react-router";
import ConstructionIcon from "~icons/material-symbols/construction-rounded";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { serviceEntries } from "@/modules/services_hub/serviceEntries";
import { moreGroups } from "@/modules/shell/moreEntries";
import { destinations } from "@/modules/shell/navigationItems";

/** Stands in for a page that this version doesn't have yet, under the name by which people came to it. */
export const NotBuiltPage = () => {
  const { pathname } = useLocation();
  const user = useLogin((state) => state.user);
  const named =
    Object.values(destinations).find(({ path }) => path === pathname) ??
    moreGroups.flatMap(({ entries }) => entries).find(({ opens }) => opens === pathname);
  const title = named?.title() ?? serviceEntries(user).find(({ path }) => path === pathname)?.title;
  return (
    <>
      <KsAppBar title={title ?? ""} />
      <main>
        <NotBuilt />
      </main>
    </>
  );
};

/** The same inside a page that has a bar already. */
export const NotBuilt = () => (
  <div data-not-built>
    <KsEmptyState icon={ConstructionIcon} title={S.notImplemented} />
  </div>
);
