import { useLocation } from "react-router";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** The page for a path that leads nowhere. */
export const RouteFault = () => {
  const { pathname } = useLocation();
  return (
    <>
      <KsAppBar title={S.notFound} />
      <main>
        <KsEmptyState icon={WrongWayIcon} title={S.routeNotDefined(pathname)} />
      </main>
    </>
  );
};
