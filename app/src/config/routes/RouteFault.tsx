import { useLocation } from "react-router";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** The page for a path that leads nowhere. */
export const RouteFault = () => {
  const { pathname } = useLocation();
  return <KsEmptyState icon={WrongWayIcon} title={S.notFound} message={S.routeNotDefined(pathname)} />;
};
