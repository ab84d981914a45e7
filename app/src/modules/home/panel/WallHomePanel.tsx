/*
 * Puts the home panel together from the one object that useWallPanel returns, parts of which go to
 * the header, the grid and the edit list. Until that data is ready, the body is a skeleton or
 * nothing. After that, isEditing decides between the grid and the edit list, and between the done
 * button and the voice button. Pulling down and both retry notes call the same reload.
 */
import DoneIcon from "~icons/material-symbols/check-rounded";
import MicIcon from "~icons/material-symbols/mic-rounded";
import { KsFab } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { SharedHomes } from "@/modules/homes/sharing/SharedHomes";
import { openVoiceControl } from "@/modules/voice/openVoiceControl";
import { LastKnownNote } from "@/widgets/LastKnownNote";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { PullToRefresh } from "@/widgets/PullToRefresh";
import { EditList } from "./EditList";
import { PanelHeader } from "./PanelHeader";
import { ScenesStrip } from "./ScenesStrip";
import { GridSkeleton, TileGrid } from "./TileGrid";
import { useWallPanel } from "./useWallPanel";
import styles from "./WallHomePanel.module.css";

/** The Home of a wall display, and of those who prefer tiles to dashboards. */
export const WallHomePanel = () => {
  const panel = useWallPanel();
  const { devices, scenes, layout, visible, failure, isReady, isLoading, reload } = panel;
  // Leaving edit mode needs no permission, but setEditing(true) first waits for the wall lock, so
  // a request to edit may change nothing.
  const { isEditing, setEditing } = layout;
  const maySpeak = whoMayControl(useViewer());
  // With last known records the header gets no devices and so shows no online count, which might
  // no longer be true. The note about their age also takes the place of a failure message.
  const isStale = devices.lastKnown !== undefined;

  return (
    <main>
      <PullToRefresh onRefresh={reload}>
        <div className={styles.panel} data-stale={isStale || undefined}>
          <PanelHeader
            devices={isStale ? undefined : devices.data}
            withWeather={!layout.order.includes("weather:")}
          />
          {devices.lastKnown !== undefined ? (
            <LastKnownNote time={devices.lastKnown} onRetry={reload} />
          ) : (
            failure !== undefined && <LoadFailed small error={failure} onRetry={reload} />
          )}
          {!isEditing && scenes.length > 0 && <ScenesStrip scenes={scenes} />}
          {!isReady ? (
            isLoading && <GridSkeleton />
          ) : isEditing ? (
            <EditList panel={panel} />
          ) : (
            <>
              <TileGrid entries={visible} wide={layout.wide} onEdit={() => void setEditing(true)} />
              {visible.length === 0 && <SharedHomes />}
            </>
          )}
        </div>
      </PullToRefresh>
      {isReady &&
        (isEditing ? (
          <KsFab icon={DoneIcon} label={S.done} onTap={() => void setEditing(false)} />
        ) : (
          maySpeak && (
            <KsFab compact icon={MicIcon} label={S.ksVoiceControl} onTap={() => void openVoiceControl()} />
          )
        ))}
    </main>
  );
};
