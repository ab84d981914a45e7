/*
 * Lays out the settings of the wall display from the kiosk configuration. KsPage gets the state of
 * loading from useSetting and passes the loaded config to the function inside it, which hands it
 * on to the groups. Changes reach kiosk.update in two ways: through change, or from a WallSwitch,
 * which reads and writes its own member. While wallMode is off, just its switch and the camera
 * field remain.
 */
import NightIcon from "~icons/material-symbols/bedtime-outline-rounded";
import DarkIcon from "~icons/material-symbols/brightness-empty-outline-rounded";
import AwakeIcon from "~icons/material-symbols/light-mode-outline-rounded";
import LandscapeIcon from "~icons/material-symbols/screen-rotation-rounded";
import WallIcon from "~icons/material-symbols/tablet-android-outline-rounded";
import { Ks, KsGroup } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import type { KioskConfig } from "@/utils/services/kiosk/KioskConfig";
import { Column, Columns } from "@/widgets/page/Columns";
import { KsPage } from "@/widgets/page/KsPage";
import { HourRange } from "../HourRange";
import { useSetting } from "../useSetting";
import { CameraUrlField } from "./CameraUrlField";
import { ChildLockGroup } from "./ChildLockGroup";
import { IdleGroups, type WallSettings } from "./IdleGroups";
import { WallSwitch } from "./WallSwitch";

export function WallDisplaySettingsPage() {
  const { kiosk } = useServices();
  const load = useSetting("kiosk", kiosk);
  // Takes only the members that change, so a group doesn't have to pass the rest of the
  // configuration along.
  const change = (members: Partial<KioskConfig>) => void kiosk.update(members);
  return (
    <KsPage title={S.wdTitle} subtitle={S.wdSubtitle} load={load} skeleton={null} wide>
      {(config) => (
        <>
          <ModeGroup isWall={config.wallMode} />
          <Columns>
            {config.wallMode && (
              <Column>
                <IdleGroups config={config} change={change} />
              </Column>
            )}
            <Column>
              {config.wallMode && <NightGroup config={config} change={change} />}
              {config.wallMode && <ChildLockGroup />}
              {/* The control panel shows it on a phone in the hand, too. */}
              <CameraUrlField />
            </Column>
          </Columns>
        </>
      )}
    </KsPage>
  );
}

/**
 * Needs no more than the flag, because each WallSwitch finds its value in the store by the name
 * given in "of". The two further switches make sense on a wall only, so they come and go with
 * wallMode.
 */
const ModeGroup = ({ isWall }: { isWall: boolean }) => (
  <KsGroup>
    <WallSwitch of="wallMode" icon={WallIcon} title={S.wdMode} subtitle={S.wdModeBody} />
    {isWall && (
      <>
        <WallSwitch
          of="keepAwake"
          icon={AwakeIcon}
          tint={Ks.palette.warning}
          title={S.wdAwake}
          subtitle={S.wdAwakeBody}
        />
        <WallSwitch
          of="lockLandscape"
          icon={LandscapeIcon}
          tint={Ks.palette.teal}
          title={S.wdLandscape}
          subtitle={S.wdLandscapeBody}
        />
      </>
    )}
  </KsGroup>
);

/**
 * The hours and the blackout switch show only while night mode is on. Start and end go out
 * together in one update, even if just one of them was moved, so the stored range isn't changed in
 * two separate steps.
 */
const NightGroup = ({ config, change }: WallSettings) => (
  <KsGroup title={S.wdNight}>
    <WallSwitch
      of="nightModeEnabled"
      icon={NightIcon}
      tint={Ks.palette.violet}
      title={S.wdNight}
      subtitle={S.wdNightBody}
    />
    {config.nightModeEnabled && (
      <>
        <HourRange
          start={config.nightStart}
          end={config.nightEnd}
          onChange={(nightStart, nightEnd) => change({ nightStart, nightEnd })}
        />
        <WallSwitch of="nightBlackout" icon={DarkIcon} tint={Ks.palette.violet} title={S.wdBlackout} />
      </>
    )}
  </KsGroup>
);
