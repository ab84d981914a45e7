/*
 * Shows one tile as a page of its own: the tile itself, the past of its readings, and for a tile
 * bound to a device also commands, alarms and links. The chosen time span is held here because
 * several parts read it: the tile takes its length, the history and the list of changes take the
 * span itself, and only the history sets it. What subjectOf returns decides which parts appear,
 * and undefined leaves out both history and changes.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useMemo, type ReactNode } from "react";
import { useVisitState } from "@/core/navigation/useVisitState";
import { alarmKeys } from "@/modules/alarm/AlarmApi";
import { useNow } from "@/utils/useNow";
import { KsPage } from "@/widgets/page/KsPage";
import { isDeviceRef } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { appShowsNow, groupOf } from "../kinds/kindGroups";
import { appKindName } from "../kinds/kindNames";
import { useAppLive } from "../live/useAppLive";
import { AppNativeTile } from "../tiles/AppNativeTile";
import { AppOfflineMark } from "../tiles/AppOfflineMark";
import { sayLoading } from "../tiles/sayLoading";
import type { TileSetting } from "../tiles/TileProps";
import { AlarmsHere } from "./AlarmsHere";
import { ChangesHere } from "./ChangesHere";
import { DetailLinks } from "./DetailLinks";
import { anHour, lastHours, periodOf } from "./span";
import { subjectOf } from "./subject";
import { tracksOf } from "./tracks";
import { pastKey } from "./usePast";
import { useReloadOnSwitching } from "./useReloadOnSwitching";
import styles from "./WidgetDetailPage.module.css";
import { WidgetHistory } from "./WidgetHistory";

interface Props {
  widget: AppWidget;
  /** The dashboard's title, or the user's own name for it. */
  title: string;
  /**
   * False where the viewer may not control, "soon" until the design has settled.
   */
  control: TileSetting["control"];
  accent: string | undefined;
  hours: number;
  /** Notes about the whole dashboard. */
  notes: ReactNode;
}

/** One tile, with its past and all that belongs to it. */
export const WidgetDetail = ({ widget, title, control, accent, hours, notes }: Props) => {
  const { bind, style, type } = widget;
  const name = style.label || bind.deviceName || appKindName(type);
  const queries = useQueryClient();
  const live = useAppLive(useMemo(() => [widget], [widget]));
  // The dashboard's range is only the start: 24 gives 24 hours with back 0, which ends now.
  const [span, setSpan] = useVisitState("span", lastHours(hours));
  const subject = subjectOf(widget);
  const tracks = useMemo(() => tracksOf(widget, accent), [widget, accent]);
  const deviceId = isDeviceRef(bind.deviceId) ? bind.deviceId : undefined;
  // Hooks must run in every render, so other subjects pass undefined instead of skipping the call.
  useReloadOnSwitching(live, subject === "switching" ? bind : undefined);

  const { from, to } = periodOf(span, useNow("minute"));
  // Taken from the period and not from the span, as a calendar day has 23 or 25 hours where the
  // clocks change.
  const tile = <AppNativeTile {...{ widget, live, control, accent }} rangeHours={(to - from) / anHour} />;
  // Query keys match by their beginning, so this reaches every query under the two keys.
  const reload = () =>
    Promise.all([pastKey, alarmKeys.all].map((queryKey) => queries.invalidateQueries({ queryKey })));

  // The subtitle names the device only where the title doesn't already. For the links below, a
  // control of "soon" counts as true.
  return (
    <KsPage
      wide
      title={name}
      subtitle={[title, bind.deviceName !== name && bind.deviceName].filter(Boolean).join(" · ")}
      onRefresh={reload}
    >
      {notes}
      <div className={styles.parts}>
        <div className={styles.head} data-group={groupOf(type)} {...sayLoading(control)}>
          {appShowsNow(widget) ? (
            <AppOfflineMark widget={widget} live={live}>
              {tile}
            </AppOfflineMark>
          ) : (
            tile
          )}
        </div>
        {subject && tracks.length > 0 && (
          <WidgetHistory {...{ widget, live, subject, tracks, hours, span }} onSpan={setSpan} />
        )}
        {deviceId && (
          <div className={styles.column}>
            {subject && bind.rpc !== undefined && <ChangesHere deviceId={deviceId} bind={bind} span={span} />}
            <AlarmsHere deviceId={deviceId} name={bind.deviceName} />
            <DetailLinks {...{ widget, live, deviceId, subject }} control={control !== false} />
          </div>
        )}
      </div>
    </KsPage>
  );
};
