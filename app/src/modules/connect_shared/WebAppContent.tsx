/*
 * Turns a path into an embedded page, or into an empty state that tells a path without a page from
 * a web application that isn't set up.
 */
import NoServerIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { settings } from "@/config/settings";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { webAppUrl } from "./webApp";
import { WebAppFrame } from "./WebAppFrame";

/** A page of the web application, or why there is none. */
export const WebAppContent = ({ path, title }: { path: string; title: string }) => {
  const url = webAppUrl(path);
  // Keyed by the full address, so a new address mounts a new frame instead of keeping the state of
  // the old one.
  if (url) return <WebAppFrame key={url.href} url={url} title={title} />;
  return settings.webUrl ? (
    <KsEmptyState icon={WrongWayIcon} title={S.notFound} />
  ) : (
    <KsEmptyState icon={NoServerIcon} title={S.srvNotSetUp(settings.webAppName)} />
  );
};
