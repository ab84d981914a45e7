/*
 * Loads a dashboard and hands the page a new `AppEditor` for it, which replaces this component.
 * Until then it shows a skeleton, or the reason why there is nothing to edit. A dashboard without
 * a design of its own can't be opened here, so that case offers the full designer instead.
 */
import { isObject } from "@kestrin/client";
import { useEffect } from "react";
import { useSearchParams } from "react-router";
import DesignerIcon from "~icons/material-symbols/open-in-new-rounded";
import { KsAppBar, KsButton, KsSkeletonPage } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { designWithin } from "../../design/useAppDesign";
import { layoutFor } from "../../layout/placement";
import { AppEditor } from "../state/AppEditor";
import styles from "./Editing.module.css";

interface Props {
  dashboardId: string;
  onOpened: (editor: AppEditor) => void;
}

/** Shown until the dashboard has loaded. Always from the server, because a save must be based on what is stored. */
export const Opening = ({ dashboardId, onOpened }: Props) => {
  const { client, login } = useServices();
  const zoneId = useSearchParams()[0].get("zone") ?? undefined;
  const { data, error, reload } = useLoad({
    key: ["appEditor", dashboardId],
    forget: true,
    load: () => client.getDashboardService().getDashboard(dashboardId),
    answerWithin: designWithin,
  });
  // Undefined while loading, after a failure, for a missing dashboard and for one without a
  // design. The checks below tell these apart.
  const configuration = isObject(data?.configuration?.["kestrin"]) ? data.configuration : undefined;
  const title = data?.title ?? "";

  // In an effect, because `onOpened` sets state in the parent, which must not happen while this
  // renders.
  useEffect(() => {
    if (!configuration) return;
    // Reads the user at each call, so a right is checked against the current login and not the one
    // at opening.
    const may: AppEditor["may"] = (right) => KestrinPermissions.dash(login.state.getState().user, right);
    // Starts with the layout of this screen: on a tablet, changes to the phone's layout wouldn't show on the
    // dashboard.
    const layout = layoutFor(window.innerWidth);
    onOpened(new AppEditor({ dashboardId, title, configuration, zoneId, layout, may }));
  }, [dashboardId, title, configuration, zoneId, login, onOpened]);

  // Null means that there is no such dashboard, so it must not count as one without a design.
  const hasNoDesign = error === undefined && data && !configuration;
  // Stays falsy while loading, which keeps the skeleton up.
  const problem =
    error === undefined ? (data === null && S.notFound) || (hasNoDesign && S.edNoDesign) : whyNotDone(error);
  // Replaces the history entry, so that going back doesn't lead to this page again.
  const openDesigner = () =>
    navigateTo(pathTo("/dashboardView/:id", { id: dashboardId, name: title, edit: 1 }), { replace: true });
  return (
    <>
      <KsAppBar title={S.edTitle} />
      <main>
        {problem ? (
          <LoadFailed title={S.avNotLoaded} error={error} message={problem} onRetry={reload} />
        ) : (
          <KsSkeletonPage kind="grid" padding={16} />
        )}
        {hasNoDesign && (
          <KsButton look="text" icon={DesignerIcon} className={styles.designer} onClick={openDesigner}>
            {S.edFullDesigner}
          </KsButton>
        )}
      </main>
    </>
  );
};
