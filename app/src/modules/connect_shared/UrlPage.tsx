import { useEffect } from "react";
import { Navigate, useParams } from "react-router";
import { useStore } from "zustand";
import BrowserIcon from "~icons/material-symbols/open-in-browser-rounded";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { openWebPage } from "@/utils/openOutside";
import { pathInWebApp, webAppLink } from "./webApp";

const readLink = (link = ""): URL | undefined => {
  const url = URL.parse(link);
  return (url?.protocol === "https:" || url?.protocol === "http:") && url.host ? url : undefined;
};

/** A link of the server's page layout. The web application opens in the app, every other site in the browser. */
export function UrlPage() {
  const { link } = useParams();
  const url = readLink(link);
  const path = url && pathInWebApp(url);
  if (path !== undefined) return <Navigate to={webAppLink(path, S.url)} replace />;
  return (
    <>
      <KsAppBar title={url?.host ?? S.url} />
      <main>
        {url ? (
          <OutsidePage key={url.href} url={url} />
        ) : (
          <KsEmptyState icon={WrongWayIcon} title={S.cantLaunchUrlLink(link ?? "")} />
        )}
      </main>
    </>
  );
}

/** Anybody can make a link or a code that leads here, so only what the server's layout names opens unasked. */
function OutsidePage({ url }: { url: URL }) {
  const isLaidOut = useStore(useServices().pageLayouts.pages, (pages) =>
    pages.some((page) => readLink(page.url)?.href === url.href),
  );
  useEffect(() => {
    if (isLaidOut) void openWebPage(url.href);
  }, [isLaidOut, url.href]);
  return (
    <KsEmptyState
      icon={BrowserIcon}
      title={isLaidOut ? url.host : S.urlOpenQuestion(url.host)}
      message={url.href}
      actionLabel={S.a11yOpenBrowser}
      actionIcon={BrowserIcon}
      onAction={() => void openWebPage(url.href)}
    />
  );
}
