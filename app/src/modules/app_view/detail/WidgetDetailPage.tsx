/*
 * Turns an address into a tile. The id in the path loads the design and the dashboard's view, then
 * InDesign applies the device being viewed, looks for the widget and hands it to WidgetDetail.
 * Until there is enough to decide, the page shows a skeleton, and afterwards the tile, an error
 * with a retry, or a notice that it is gone.
 */
import type { ReactNode } from "react";
import { useParams, useSearchParams } from "react-router";
import { KsSkeletonPage } from "@/config/themes";
import { administrators, useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { Gone } from "@/widgets/page/Gone";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { AppDesign } from "../design/AppDesign";
import { aboveZero } from "../design/fields";
import { useAppDesign, type DesignLoad } from "../design/useAppDesign";
import { useShownDesign } from "../design/useShownDesign";
import { isControlTile } from "../kinds/kindGroups";
import { PageNotes } from "../page/PageNotes";
import { useDashView, type DashView } from "../page/useDashView";
import { appColor } from "../values/colors";
import { WidgetDetail } from "./WidgetDetail";

/** Finds the tile that the address names in its dashboard's design. */
export const WidgetDetailPage = () => {
  const { id = "", widgetId = "" } = useParams();
  const load = useAppDesign(id);
  const [view] = useDashView(id);
  // A design marked isTooNew counts as none, which leads to Missing.
  const design = load.data?.design?.isTooNew ? undefined : load.data?.design;
  // The key mounts InDesign afresh for another dashboard or tile, so no state passes from one to
  // the next.
  if (design && view) return <InDesign key={`${id} ${widgetId}`} {...{ load, design, view, widgetId }} />;
  return design ? <Waiting /> : <Missing load={load} />;
};

interface Props {
  load: DesignLoad;
  design: AppDesign;
  view: DashView;
  widgetId: string;
}

const InDesign = ({ load, design, view, widgetId }: Props) => {
  const [query] = useSearchParams();
  const viewer = useViewer();
  const mayControl = whoMayControl(viewer);
  const as = query.get("as") ?? undefined;
  // The device in the address goes before the one stored in the view.
  const shown = useShownDesign(design, as ?? view.device);
  // False without the right to control or when the device gave an error, true once the load has
  // settled, "soon" before that.
  const control = mayControl && shown?.error === undefined && (load.isSettled || ("soon" as const));
  if (!shown) return <Waiting />;
  // The dashboard showed that device, so the tile must not open for another one.
  const isTakenAway = as !== undefined && !shown.error && shown.viewedAs?.id !== as;
  // Zones for administrators drop out before the search, so for others the address of such a tile
  // leads to Missing.
  const widget = shown.design.zones
    .filter(({ adminOnly }) => !adminOnly || administrators(viewer))
    .flatMap(({ widgets }) => widgets)
    .find(({ id }) => id === widgetId);
  if (!widget || isTakenAway) return <Missing load={load} />;
  // The hours come from the first that is set: the view, the tile's option, the design, then 24.
  return (
    <WidgetDetail
      widget={widget}
      title={query.get("name") ?? load.data?.title ?? ""}
      control={control}
      accent={appColor(design.accent)}
      hours={view.hours ?? aboveZero(widget.opts["hours"]) ?? design.rangeHours ?? 24}
      notes={
        <PageNotes
          load={load}
          shown={shown}
          isFull={false}
          looksOnly={!mayControl && isControlTile(widget)}
          onResume={undefined}
        />
      }
    />
  );
};

/**
 * Missing passes undefined while the load is unsettled, and that shows the skeleton.
 */
const Waiting = ({ children }: { children?: ReactNode }) => (
  <KsPage wide title={S.avHistory} subtitle="">
    {children ?? <KsSkeletonPage kind="detail" />}
  </KsPage>
);

/** The phone's copy of a design may lack a tile that the server's has. */
const Missing = ({ load: { isSettled, error, reload } }: { load: DesignLoad }) => (
  <Waiting>
    {error !== undefined ? (
      <LoadFailed title={S.avNotLoaded} error={error} onRetry={reload} />
    ) : isSettled ? (
      <Gone />
    ) : undefined}
  </Waiting>
);
