/*
 * Loads a dashboard's design and then draws it or leads on to another view. Until both the design
 * and the view state are there, a skeleton, a notice that it is gone or an error with a retry
 * stands in. A loaded design goes through `WithDevices`, which settles the device it is shown for,
 * to `DesignedPage`.
 */
import { useEffect, type ReactNode } from "react";
import { useSearchParams } from "react-router";
import { KsAppBar, KsSkeletonPage, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { Gone } from "@/widgets/page/Gone";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { AppDesign } from "../design/AppDesign";
import { useAppDesign } from "../design/useAppDesign";
import { useShownDesign } from "../design/useShownDesign";
import { DesignedPage, type DesignedProps } from "./DesignedPage";
import { showOwnDesign } from "./showOwnDesign";
import { useDashView } from "./useDashView";

interface Props {
  dashboardId: string;
  /** What this person calls it, in place of its title. */
  name?: string | undefined;
}

/** @public A dashboard as the app draws it. One that it can't draw opens in the view that can. */
export const AppDashboardPage = (props: Props) => <OneDashboard key={props.dashboardId} {...props} />;

/**
 * The `key` set by its parent gives each dashboard a fresh instance, so no state carries over from
 * the one before.
 */
const OneDashboard = ({ dashboardId, name }: Props) => {
  const load = useAppDesign(dashboardId);
  const [view, changeView] = useDashView(dashboardId);
  const { data, error, isSettled, reload } = load;
  const title = name ?? data?.title ?? "";
  // A design that is too new counts as absent from here on; `data.design` still tells the two
  // cases apart below.
  const design = data?.design?.isTooNew ? undefined : data?.design;

  // Stays falsy until the load has settled without an error, so that nobody is sent away over an
  // answer that isn't final.
  const elsewhere = data && !design && isSettled && error === undefined && (data.design ? "own" : "standard");
  useEffect(() => {
    if (!elsewhere) return;
    showSnack(elsewhere === "own" ? S.avTooNew : S.avNeedsDesign, { duration: 8000 });
    if (elsewhere === "own") showOwnDesign(dashboardId, title);
    else navigateTo(pathTo("/dashboard/:id", { id: dashboardId, title }), { replace: true });
  }, [elsewhere, dashboardId, title]);

  // An error doesn't hide a design that is there; it goes along in `load`.
  if (design && view) return <WithDevices {...{ dashboardId, title, design, load, view, changeView }} />;
  return (
    <Waiting title={title}>
      {data === null ? (
        <Gone />
      ) : !design && error !== undefined ? (
        <LoadFailed title={S.avNotLoaded} error={error} onRetry={reload} />
      ) : undefined}
    </Waiting>
  );
};

/**
 * A component of its own, because `useShownDesign` needs a design and a hook can't be called
 * conditionally.
 */
const WithDevices = ({ design, ...props }: Omit<DesignedProps, "shown"> & { design: AppDesign }) => {
  // "View as" is for this visit only, so it is in the address. A device picked on a map is stored.
  const [query] = useSearchParams();
  // The address wins over the stored device.
  const shown = useShownDesign(design, query.get("as") ?? props.view.device);
  return shown ? <DesignedPage {...props} shown={shown} /> : <Waiting title={props.title} />;
};

const Waiting = ({ title, children }: { title: string; children?: ReactNode }) => (
  <>
    <KsAppBar title={title || S.dashboards(1)} />
    <main>{children ?? <KsSkeletonPage kind="grid" padding={16} />}</main>
  </>
);
