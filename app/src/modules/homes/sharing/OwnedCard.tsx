/*
 * Shows a home that the user owns, with its members as rows and buttons to invite, edit and
 * delete. The card holds no state beyond the deleting action; inviting and editing are handed to
 * their own dialogs. Deleting asks first, then calls the backend, then has the geofence service
 * sync.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import InviteIcon from "~icons/material-symbols/person-add-outline-rounded";
import { Ks, ksConfirmLoss, KsIconButton } from "@/config/themes";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { GeofenceBackgroundService } from "@/modules/automation/position/GeofenceBackgroundService";
import type { Home } from "./Home";
import { HomeCard } from "./HomeCard";
import { homeKeys, HomesApi } from "./HomesApi";
import { editHome } from "./HomeSheet";
import { inviteTo } from "./InviteDialog";
import { MemberRow } from "./MemberRow";

export const OwnedCard = ({ home }: { home: Home }) => {
  const deleting = useAction({
    confirm: () => ksConfirmLoss(S.hmDeleteTitle(home.name), S.hmDeleteBody, S.hmDelete),
    // The order matters: sync starts only once the backend has deleted the home, and a rejected
    // delete skips it and makes the action fail. The sync isn't awaited, so the user needn't wait
    // for it.
    async run(_, services) {
      await HomesApi.delete(services.backend, home.id);
      void GeofenceBackgroundService.instance(services).sync();
    },
    done: S.hmDeleted,
    failed: S.hmDeleteFailed,
    busyUntilReloaded: homeKeys.owned,
  });
  // Can be missing, which differs from empty. Without it the line shows a failure text and editing
  // is disabled, as the editor needs the list; an empty array is truthy, so it counts as 0 devices
  // and can be edited.
  const { deviceIds } = home;
  // Only for the number in the line. The rows below show all members, so with two ACTIVE and one
  // PENDING the line says 2 above three rows.
  const joined = home.members.filter(({ status }) => status === "ACTIVE");
  return (
    <HomeCard
      home={home}
      tint={Ks.palette.accent}
      line={deviceIds ? S.hmDevicesMembers(deviceIds.length, joined.length) : S.swDevicesFailed}
      buttons={
        <>
          <KsIconButton
            icon={InviteIcon}
            size={22}
            label={S.hmInvite}
            style={{ color: Ks.ink(Ks.palette.accent) }}
            onClick={() => void inviteTo(home)}
          />
          <KsIconButton
            icon={EditIcon}
            size={22}
            label={S.hmEdit}
            disabled={!deviceIds}
            onClick={deviceIds && (() => void editHome({ ...home, deviceIds }))}
          />
          <KsIconButton
            icon={DeleteIcon}
            size={22}
            label={S.hmDelete}
            style={{ color: Ks.ink(Ks.palette.danger) }}
            busy={deleting.isBusy()}
            onClick={() => void deleting.run()}
          />
        </>
      }
    >
      {home.members.map((member) => (
        <MemberRow key={member.id} homeId={home.id} member={member} />
      ))}
    </HomeCard>
  );
};
