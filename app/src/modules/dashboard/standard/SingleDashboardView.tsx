/*
 * Shows one dashboard in a frame under an app bar, or a message in its place when there is no
 * usable address, the dashboard is gone or its info failed to load. The outer component builds a
 * name from the location key, the id and the state, and the inner one takes the visit kept under
 * that name. The visit's state goes into the frame's address, while the frame reports its title
 * and depth back for the bar.
 */
import { useState } from "react";
import { useLocation } from "react-router";
import LeaveFullIcon from "~icons/material-symbols/fullscreen-exit-rounded";
import UnsafeIcon from "~icons/material-symbols/no-encryption-outline-rounded";
import { KsAppBar, KsEmptyState, KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { backStack } from "@/utils/backStack";
import { pathTo } from "@/utils/paths";
import { NotLiveNote } from "@/widgets/NotLiveNote";
import { Gone } from "@/widgets/page/Gone";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { DashboardFrame } from "./DashboardFrame";
import { dashboardUrl, type DashboardArgumentsEntity } from "./dashboardUrl";
import styles from "./SingleDashboardView.module.css";
import { visitNamed } from "./visit";

interface Props extends DashboardArgumentsEntity {
  /** Over the navigation too. */
  fullScreen?: boolean;
}

/** A dashboard as the platform draws it, under the app's own bar. */
export const SingleDashboardView = (props: Props) => {
  const { key } = useLocation();
  const name = [key, props.id, props.state].join(" ");
  // As the React key, the name remounts the view for another dashboard or history entry, so that
  // the state initializers below run again.
  return <OneVisit key={name} name={name} {...props} />;
};

const OneVisit = ({ name, fullScreen = false, ...asked }: Props & { name: string }) => {
  const services = useServices();
  const { client } = services;
  // In an initializer, because looking up a visit also drops those with other names.
  const [visit] = useState(() => visitNamed(services, name));
  // Fixed for the whole mount, so a render can't change the frame's address. The visit's state
  // wins over the one asked for, which brings people back to where they were.
  const [url] = useState(() =>
    dashboardUrl(client.serverAddress, { ...asked, state: visit.state ?? asked.state }),
  );
  const [pageTitle, setPageTitle] = useState<string>();
  const [isDeep, setIsDeep] = useState(false);
  // A frame doesn't tell whether its dashboard is there, or this user's to see.
  const info = useLoad({
    key: ["dashboard info", asked.id],
    load: () => client.getDashboardService().getDashboardInfo(asked.id),
  });

  const own = asked.title ?? info.data?.title ?? pageTitle ?? S.cmDashboard;
  // In a deeper state the page's title takes the main line of the bar, and the dashboard's own
  // moves to the subtitle.
  const stateTitle = isDeep ? pageTitle : undefined;
  // Whoever came by a link has no page to go back to, and sees no navigation.
  const leaveFull = () =>
    navigateTo(pathTo("/dashboard/:id", { id: asked.id, state: visit.state }), { replace: true });
  // While the info is still loading, the frame is already shown. Null means gone, and an error
  // counts only as long as there is no data.
  return (
    <div className={styles.page} data-full={fullScreen || undefined}>
      <KsAppBar
        title={stateTitle ?? own}
        subtitle={stateTitle && own}
        onBack={isDeep ? () => void backStack.pressBack() : undefined}
        actions={
          fullScreen && <KsIconButton icon={LeaveFullIcon} label={S.avLeaveFullscreen} onClick={leaveFull} />
        }
      />
      <main>
        <div className={styles.note}>
          <NotLiveNote />
        </div>
        {!url ? (
          <KsEmptyState icon={UnsafeIcon} title={S.dbgLoadOneFailed} message={S.wvNeedsHttps} error />
        ) : info.data === null ? (
          <Gone />
        ) : info.data === undefined && info.error !== undefined ? (
          <LoadFailed title={S.dbgLoadOneFailed} error={info.error} onRetry={info.reload} />
        ) : (
          <DashboardFrame url={url} title={own} visit={visit} onTitle={setPageTitle} onDeep={setIsDeep} />
        )}
      </main>
    </div>
  );
};
