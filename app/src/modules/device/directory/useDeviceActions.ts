/*
 * Builds the menu of one device and runs what is chosen there. The entries depend on the user's
 * rights and on which lists have loaded. Most choices go through `useAction`, which takes the
 * question, the request, the messages and the keys to reload; renaming goes through a text prompt
 * instead. Deleting and renaming also change the shown list directly, ahead of its next load.
 */
import { useQueryClient } from "@tanstack/react-query";
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import RenameIcon from "~icons/material-symbols/edit-outline-rounded";
import DetailsIcon from "~icons/material-symbols/info-outline-rounded";
import RoomIcon from "~icons/material-symbols/meeting-room-outline-rounded";
import ShareIcon from "~icons/material-symbols/person-add-outline-rounded";
import StarIcon from "~icons/material-symbols/star-outline-rounded";
import FullStarIcon from "~icons/material-symbols/star-rounded";
import ControlsIcon from "~icons/material-symbols/tune-rounded";
import GroupIcon from "~icons/material-symbols/workspaces-outline";
import { ksConfirm, ksConfirmLoss, ksCopy, ksSnackDone, showActionSheet } from "@/config/themes";
import { useLogin, useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { promptText } from "@/widgets/form/promptText";
import { pickCustomer } from "./CustomerSheet";
import { DirectoryApi } from "./DirectoryApi";
import { useGroupActions } from "./groups/useGroupActions";
import type { ListedDevice } from "./ListedDevice";
import { deviceKeys } from "./useDevices";
import type { Directory } from "./useDirectory";

export const openControlPage = ({ id, name }: DeviceLite) =>
  navigateTo(pathTo("/devices/device/:id/control", { id, name }));

const openDetails = ({ id }: DeviceLite) => navigateTo(pathTo("/devices/device/:id", { id }));

/** What did not work, with the reason where one is known. */
const withReason = (plain: string, reasoned: (why: string) => string) => (error: unknown) => {
  // The empty fallback is what tells the two cases apart: an error without a known reason gives
  // "", which is falsy, and the plain text is used.
  const why = whyNotDone(error, "");
  return why ? reasoned(why) : plain;
};

/** What can be done with one device, as far as the user's rights go. */
export const useDeviceActions = ({ devices, rooms, groups, favouriteIds, roomNames }: Directory) => {
  const { backend, client, favourites } = useServices();
  const queries = useQueryClient();
  const user = useLogin((state) => state.user);
  const isAdmin = KestrinPermissions.isAdmin(user);
  const mayRename = KestrinPermissions.device(user, "rename");
  const [roomActions, groupActions] = [useGroupActions("rooms"), useGroupActions("groups")];

  const favour = useAction({
    repeats: true,
    // Adds or removes by what `favouriteIds` held at the last render, the same set that chose the
    // label of the entry.
    run: ({ id }: DeviceLite) => favourites.setDevice(id, !favouriteIds.has(id)),
    // The message of a `RangeError` is shown to the user as it stands; other errors get the
    // general text.
    failed: (error) => (error instanceof RangeError ? error.message : S.dvFavouriteNotSaved),
  });

  const remove = useAction({
    confirm: ({ name }: DeviceLite) => ksConfirmLoss(S.dvDeleteTitle, S.dvDeleteBody(name), S.dvDelete),
    // The server comes first. If it refuses, the error skips the steps below, so the row and the
    // favourite stay. A failure to drop the favourite is swallowed, because the device is gone by
    // then and the deletion still counts as done.
    async run({ id }) {
      await client.getDeviceService().deleteDevice(id);
      devices.showAtOnce((all) => all.filter((device) => device.id !== id)).confirm();
      // Nobody could remove it from the favourites any more, and it would use up one of their places.
      if (favouriteIds.has(id)) void favourites.setDevice(id, false).catch(() => undefined);
    },
    done: (_, { name }) => S.dvDeleted(name),
    failed: withReason(S.dvDeleteFailed, S.dvDeleteFailedWhy),
    reloads: [deviceKeys.all],
  });

  const share = useAction({
    // The input is a pair without an id of its own. The device's id is named here so that `isBusy`
    // finds the action by the row it concerns.
    idOf: ({ device }: { device: DeviceLite; customer: DeviceLite }) => device.id,
    confirm: ({ device, customer }) =>
      ksConfirm({
        title: S.dvShareWith(device.name),
        message: customer.name,
        confirmLabel: S.dvShareCustomer,
      }),
    async run({ device, customer }) {
      const shared = await client.getDeviceService().assignDeviceToCustomer(customer.id, device.id);
      // An empty answer raises no error by itself. Without this throw the user would read that the
      // device was shared.
      if (!shared) throw new Error("The device or the customer is gone");
    },
    done: (_, { device, customer }) => S.dvShared(device.name, customer.name),
    failed: S.dvShareFailed,
    reloads: [deviceKeys.all],
  });

  const chooseCustomer = async (device: DeviceLite) => {
    const customer = await pickCustomer(S.dvShareWith(device.name));
    if (customer) await share.run({ device, customer });
  };

  // `onSave` sends the text while the prompt is in charge; what follows the prompt only updates
  // the list and tells the user. For a device with code "A7" and name "Pump", the field starts
  // with "Pump"; clearing it gives the label "" and the row shows "A7" again. If the name is just
  // the code, the field starts empty.
  const rename = async (device: DeviceLite) => {
    const code = device.code ?? device.name;
    const label = await promptText({
      about: [device.id],
      title: S.dvRenameDevice,
      message: `${S.dvNameForEveryone} ${S.dvNameIdHint(code)}`,
      label: S.dvDeviceName,
      initial: device.name === code ? "" : device.name,
      confirmLabel: S.dvSave,
      allowEmpty: true,
      onSave: (text) => DirectoryApi.setLabel(backend, device.id, text),
      failed: withReason(S.dvRenameFailed, S.dvRenameFailedWhy),
    });
    // Only undefined ends it here. An empty label is a valid answer that clears the name, so a
    // test for a falsy value would drop it.
    if (label === undefined) return;
    const name = label || code;
    devices.showAtOnce((all) => all.map((one) => (one.id === device.id ? { ...one, name } : one))).confirm();
    // Not awaited: the row already has its new name, and the message needn't wait for the reload.
    void queries.invalidateQueries({ queryKey: deviceKeys.all });
    ksSnackDone(label ? S.dvRenamed(label) : S.dvNameCleared(code));
  };

  const favouriteEntry = (device: DeviceLite) => ({
    ...(favouriteIds.has(device.id)
      ? { label: S.dvRemoveFav, icon: FullStarIcon }
      : { label: S.dvAddFav, icon: StarIcon }),
    onSelect: () => void favour.run(device),
  });

  const showMenu = (device: ListedDevice, openControls: (device: DeviceLite) => void) => {
    const code = DeviceLite.idIfDifferent(device);
    // Undefined until loaded, which leaves the entry out of the menu. An empty list is truthy, so
    // its entry still shows.
    const [allRooms, allGroups] = [rooms.data, groups.data];
    return showActionSheet({
      title: device.name,
      subtitle: code && S.dvIdLine(code),
      actions: [
        { label: S.dvOpenControls, icon: ControlsIcon, onSelect: () => openControls(device) },
        { label: S.dvDetailsConfig, icon: DetailsIcon, onSelect: () => openDetails(device) },
        favouriteEntry(device),
        allRooms && {
          label: S.dvMoveToRoom,
          detail: roomNames.get(device.id),
          icon: RoomIcon,
          onSelect: () => void roomActions.place(device, allRooms),
        },
        allGroups && {
          label: S.dvAddToGroup,
          icon: GroupIcon,
          onSelect: () => void groupActions.place(device, allGroups),
        },
        mayRename && {
          label: S.dvRename,
          icon: RenameIcon,
          onSelect: () => void rename(device),
        },
        isAdmin && { label: S.dvShareCustomer, icon: ShareIcon, onSelect: () => void chooseCustomer(device) },
        { label: S.dvCopyId, icon: CopyIcon, onSelect: () => void ksCopy(device.id, S.dvIdCopied) },
        isAdmin
          ? { label: S.dvDelete, icon: DeleteIcon, danger: true, onSelect: () => void remove.run(device) }
          : mayRename && {
              label: S.dvRelease,
              detail: S.dvReleaseBody,
              icon: DeleteIcon,
              // Without admin rights nothing is deleted from here: the entry leads to a new
              // support ticket. Users who may not rename either get no such entry.
              onSelect: () => navigateTo("/support/newTicket"),
            },
      ],
    });
  };

  // `favour` and the rename prompt are not among these, so neither makes a row busy.
  const menus = [remove, share, roomActions, groupActions];
  return { showMenu, isBusy: (id: string) => menus.some((one) => one.isBusy(id)) };
};
