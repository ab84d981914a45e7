import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useServices } from "@/core/context/services";
import { useViewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { AppDashboardPage } from "@/modules/app_view/page/AppDashboardPage";
import { WebAppPage } from "@/modules/connect_shared/ConnectWebView";
import { path, withQuery } from "@/utils/requests";
import { BehindChildLock } from "@/widgets/page/BehindChildLock";
import { mayCreateDashboards, mayEdit } from "../dashboardRights";
import { afterDesigning } from "./afterDesigning";
import { OwnDesign } from "./OwnDesign";

interface Props {
  id: string;
  /** What this person calls it. */
  name?: string | undefined;
  /** Opens the designer. */
  edit?: boolean;
  /** Shows it as the web application draws it, even if the app could. */
  own?: boolean;
  /** The designer starts with this device's readings. */
  device?: string | undefined;
}

/** A dashboard that has a design: drawn by the app, by the web application, or in its designer. */
export const KestrinDashboardView = ({ id, name, edit = false, own = false, device }: Props) => {
  const viewer = useViewer();
  const title = name ?? S.cmDashboard;
  if (edit && (mayEdit(viewer) || mayCreateDashboards(viewer)))
    return (
      // The lock can't go by the address, which is that of the dashboard and open to everybody.
      <BehindChildLock>
        <Designer {...{ id, title, device }} />
      </BehindChildLock>
    );
  if (own || edit) return <OwnDesign {...{ id, title }} />;
  return <AppDashboardPage dashboardId={id} name={name} />;
};

const Designer = ({ id, title, device }: Pick<Props, "id" | "device"> & { title: string }) => {
  const services = useServices();
  const queries = useQueryClient();
  useEffect(() => () => void afterDesigning(services, queries, id), [services, queries, id]);
  const query = { edit: 1, device, deviceName: device && title };
  return <WebAppPage title={title} path={withQuery(path`/dashboards/${id}`, query)} />;
};
