import { useLocation, useNavigate } from "react-router";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";

/** The page for a path that leads nowhere. */
export const RouteFault = () => {
  const { pathname } = useLocation();
  const navigate = useNavigate();
  return (
    <>
      <KsAppBar title={S.notFound} />
      <main>
        <KsEmptyState
          icon={WrongWayIcon}
          title={S.routeNotDefined(pathname)}
          actionLabel={S.home}
          actionIcon={HomeIcon}
          onAction={() => void navigate("/home", { replace: true })}
        />
      </main>
    </>
  );
};
