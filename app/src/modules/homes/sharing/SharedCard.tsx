/*
 * Shows a home that somebody else shares with the user: role, device count, an optional last day,
 * and a row for each device. The inTurn queue comes from the parent and is passed on unchanged, so
 * the rows load their outputs through one common queue. Leaving is the same backend call as
 * removing a member, made with the user's own member id.
 */
import LeaveIcon from "~icons/material-symbols/logout-rounded";
import { Ks, KsIconButton } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { GeofenceBackgroundService } from "@/modules/automation/position/GeofenceBackgroundService";
import type { InTurn } from "@/utils/fewAtOnce";
import { isoDayText } from "@/utils/isoDayText";
import type { SharedHome } from "./Home";
import { HomeCard, RolePill } from "./HomeCard";
import { homeKeys, HomesApi } from "./HomesApi";
import { SharedDeviceRow } from "./SharedDeviceRow";

export const SharedCard = ({ home, inTurn }: { home: SharedHome; inTurn: InTurn }) => {
  const services = useServices();
  const { backend } = services;
  const { devices, lastDay, memberId } = home;
  const leaving = useAction({
    // Takes the id as an argument because memberId can be missing. The button exists only when it
    // is set, so the handler passes a value that is known to be there.
    async run(ownId: string) {
      // Awaited before the sync, so that a failed request leaves the geofences as they were.
      await HomesApi.removeMember(backend, home.id, ownId);
      // Stops reporting the phone's position to a home that the user has left.
      void GeofenceBackgroundService.instance(services).sync();
    },
    done: S.hmLeft(home.name),
    failed: S.hmLeaveFailed,
    busyUntilReloaded: homeKeys.shared,
  });
  return (
    <HomeCard
      home={home}
      tint={Ks.palette.teal}
      mark={<RolePill of={home} tint={Ks.palette.teal} />}
      line={lastDay ? S.hmDevicesUntil(devices.length, isoDayText(lastDay)) : S.hmDevices(devices.length)}
      buttons={
        memberId && (
          <KsIconButton
            icon={LeaveIcon}
            size={22}
            label={S.hmLeave}
            busy={leaving.isBusy()}
            onClick={() => void leaving.run(memberId)}
          />
        )
      }
    >
      {devices.map((device) => (
        <SharedDeviceRow key={device.id} homeId={home.id} device={device} inTurn={inTurn} />
      ))}
    </HomeCard>
  );
};
