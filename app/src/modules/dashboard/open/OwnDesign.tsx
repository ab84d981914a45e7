/*
 * Wraps the web application's page for one dashboard and gives it buttons that lead to other
 * addresses, instead of switching the drawing in place.
 */
import AppViewIcon from "~icons/material-symbols/dashboard-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import { KsIconButton } from "@/config/themes";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { WebAppPage } from "@/modules/connect_shared/ConnectWebView";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { path } from "@/utils/requests";
import { mayEdit } from "../dashboardRights";

/** A design as the web application draws it, with the ways to the app's own view and editor. */
export const OwnDesign = ({ id, title }: { id: string; title: string }) => {
  const isEditable = mayEdit(useViewer());
  const edit = () => navigateTo(pathTo("/appView/:id/edit", { id }));
  // The address is the dashboard's own without `own`, and that absence makes the same route choose
  // the app's view. Replacing the history entry keeps "back" from returning to this drawing.
  const showInApp = () => navigateTo(pathTo("/dashboardView/:id", { id, name: title }), { replace: true });
  return (
    <WebAppPage
      title={title}
      path={path`/dashboards/${id}`}
      actions={
        <>
          {isEditable && <KsIconButton icon={EditIcon} label={S.edOpen} onClick={edit} />}
          <KsIconButton icon={AppViewIcon} label={S.avOpenApp} onClick={showInApp} />
        </>
      }
    />
  );
};
