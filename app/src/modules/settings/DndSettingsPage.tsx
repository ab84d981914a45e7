/*
 * Shows and changes the settings for quiet times. KsPage loads the config and hands it to the
 * render function, the switches and the hours send their changes through dnd.update, and
 * PresentState tells whether it is quiet at this moment. That can differ from the main switch,
 * since the answer depends on the config and the time together.
 */
import PhonesIcon from "~icons/material-symbols/devices-outline-rounded";
import QuietIcon from "~icons/material-symbols/do-not-disturb-on-outline-rounded";
import RingingIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import SilencedIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import { Ks, KsGroup, KsNote, KsRow, KsStatusPill, KsSwitchTile } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { isQuiet, type DndConfig } from "@/utils/services/dnd/DndConfig";
import { useNow } from "@/utils/useNow";
import { KsPage } from "@/widgets/page/KsPage";
import { HourRange } from "./HourRange";
import { useSetting } from "./useSetting";

export function DndSettingsPage() {
  const { dnd } = useServices();
  // Takes just the members that a control changes, so that no control has to repeat the rest of
  // the config.
  const change = (members: Partial<DndConfig>) => void dnd.update(members);
  // Both switches write enabled. Turning the schedule on sends true for scheduled and enabled, and
  // turning it off sends false for both, so quiet doesn't go on without a schedule. The schedule
  // switch shows as on only if both are set: with scheduled true but enabled false it shows as
  // off, and the hours are hidden.
  return (
    <KsPage title={S.ksDnd} subtitle={S.dndSubtitle} load={useSetting("dnd", dnd)} skeleton={null}>
      {(config) => (
        <>
          <PresentState config={config} />
          <KsGroup>
            <KsSwitchTile
              icon={QuietIcon}
              tint={Ks.palette.violet}
              title={S.ksDnd}
              subtitle={config.scheduled ? S.dndOnSchedule : S.dndUntilOff}
              value={config.enabled}
              onChanged={(enabled) => change({ enabled })}
            />
            <KsSwitchTile
              icon={ScheduleIcon}
              title={S.dndOnSchedule}
              subtitle={S.dndScheduleSub}
              value={config.enabled && config.scheduled}
              onChanged={(scheduled) => change({ scheduled, enabled: scheduled })}
            />
            {config.enabled && config.scheduled && (
              <HourRange
                start={config.startHour}
                end={config.endHour}
                onChange={(startHour, endHour) => change({ startHour, endHour })}
              />
            )}
          </KsGroup>
          <KsNote text={S.dndNote} />
          <KsGroup>
            <KsRow
              icon={PhonesIcon}
              tint={Ks.palette.teal}
              title={S.dndAllPhones}
              subtitle={S.dndSameHours}
              onTap={() => navigateTo("/notificationDelivery")}
            />
          </KsGroup>
        </>
      )}
    </KsPage>
  );
}

/**
 * A component of its own, because useNow is a hook and the render function given to KsPage is no
 * place for one.
 */
function PresentState({ config }: { config: DndConfig }) {
  // Icon, tint, title and pill all follow from this one value, so they can't contradict each
  // other.
  const quiet = isQuiet(config, new Date(useNow()));
  const color = quiet ? Ks.palette.violet : Ks.palette.success;
  return (
    <KsGroup>
      <KsRow
        icon={quiet ? SilencedIcon : RingingIcon}
        tint={color}
        title={quiet ? S.dndQuietOn : S.dndQuietOff}
        trailing={<KsStatusPill dot color={color} label={quiet ? S.dndSilenced : S.dndNormal} />}
      />
    </KsGroup>
  );
}
