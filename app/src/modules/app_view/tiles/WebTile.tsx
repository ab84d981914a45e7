/*
 * Stands in for a widget that isn't drawn here, with a notice that has its label. On a dashboard's
 * page, a tap goes to the web application with a link to this one widget.
 */
import WebIcon from "~icons/material-symbols/view-in-ar-outline-rounded";
import { S } from "@/generated/S";
import { webAppLink } from "@/modules/connect_shared/webApp";
import { navigateTo } from "@/utils/appRouter";
import { path, withQuery } from "@/utils/requests";
import { appLabelOf } from "../values/words";
import { TileNotice } from "./frame/TileNotice";
import type { TileProps } from "./TileProps";

/** A kind that only the web application can draw. A tap opens it there. */
export const WebTile = ({ widget, nav }: TileProps) => {
  const title = appLabelOf(widget);
  // The link needs the dashboard's id, which comes from `nav`, so without it the notice has no
  // action.
  if (!nav) return <TileNotice icon={WebIcon} title={title} />;
  const alone = withQuery(path`/dashboards/${nav.dashboardId}`, { w: widget.id, bare: 1, as: nav.viewAs });
  return (
    <TileNotice
      icon={WebIcon}
      title={title}
      action={S.avOpenFull}
      onTap={() => navigateTo(webAppLink(alone, title))}
    />
  );
};
