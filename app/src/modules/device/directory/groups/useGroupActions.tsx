/*
 * Offers what people can do with rooms or groups of one family: create, rename, delete, choose the
 * devices and move a single device in or out. Changes go through `GroupApi.change`, which merges
 * them into the record as stored at that moment. Afterwards the list under `key` is reloaded, and
 * the menus draw on that list. `remove` and `belong` also keep track of what is busy.
 */
import { useQueryClient } from "@tanstack/react-query";
import AddIcon from "~icons/material-symbols/add-rounded";
import DevicesIcon from "~icons/material-symbols/checklist-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import RenameIcon from "~icons/material-symbols/edit-outline-rounded";
import { ksConfirmLoss, openLayer, showActionSheet } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { promptText } from "@/widgets/form/promptText";
import { saveOver } from "@/widgets/form/saveOver";
import { pickDevices } from "@/widgets/pick/pickDevice";
import type { Group } from "./Group";
import { GroupApi, type Family } from "./GroupApi";
import { groupIcon, kindText, wordsOf } from "./groupWording";
import { NewGroupSheet } from "./NewGroupSheet";

/**
 * `joins` is the wanted result, not a toggle: running the same one twice leaves the device where
 * the first run put it.
 */
interface Membership {
  readonly group: Group;
  readonly deviceId: string;
  readonly joins: boolean;
}

export const useGroupActions = (family: Family) => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const words = wordsOf(family);
  const key = GroupApi.key(family);
  const reload = () => queries.invalidateQueries({ queryKey: key });
  // Only the given fields replace the stored ones, so a rename leaves the members alone. Success
  // waits for the reload; a failure starts one without waiting and throws the same error on, so
  // that the form that saved can tell it.
  const save = ({ id }: Group, changes: Partial<Group>) =>
    GroupApi.change(backend, family, id, () => changes).then(reload, (error: unknown) => {
      // Without an answer it may have been done all the same.
      void reload();
      throw error;
    });

  const remove = useAction({
    confirm: ({ name }: Group) => ksConfirmLoss(words.delete, S.dvDeleteBody(name), S.dvDelete),
    run: ({ id }) => GroupApi.delete(backend, family, id),
    done: (_, { name }) => S.dvDeleted(name),
    failed: S.dvDeleteFailed,
    busyUntilReloaded: key,
  });

  const belong = useAction({
    // Busy by device rather than by group, so that `isBusy` can be asked with a device's id.
    idOf: ({ deviceId }: Membership) => deviceId,
    async run({ group, deviceId, joins }) {
      // Takes the device out first and appends it only if it joins, so it can't be in twice. With
      // a and b stored, b joining gives a, b again, and b leaving gives a.
      await GroupApi.change(backend, family, group.id, ({ deviceIds }) => ({
        deviceIds: [...deviceIds.filter((id) => id !== deviceId), ...(joins ? [deviceId] : [])],
      }));
      // Only rooms exclude each other; a device may be in several groups. Leaving a room needs no
      // such step, as the other rooms aren't concerned.
      if (joins && family === "rooms") await GroupApi.keepOnlyIn(backend, group.id, deviceId);
    },
    done: S.done,
    failed: words.notChanged,
    busyUntilReloaded: key,
  });

  /** Returns the id of the new group; undefined if people cancelled. */
  const create = (deviceIds: readonly string[] = []) =>
    openLayer<string>((layer) => <NewGroupSheet {...{ layer, family, deviceIds }} />);

  const rename = (group: Group) =>
    promptText({
      about: [group.id],
      title: words.rename,
      label: words.name,
      initial: group.name,
      confirmLabel: S.dvSave,
      failed: words.notChanged,
      ...saveOver({
        // Waits for changes that are still under way and fails if the group has been deleted, so
        // the new name is held against what is really stored.
        read: () => GroupApi.find(backend, family, group.id),
        write: ({ name }: { name: string }) => save(group, { name: name.trim() }),
      }),
    });

  const editDevices = (group: Group) =>
    pickDevices({
      title: S.dvDevicesIn(group.name),
      chosen: group.deviceIds,
      // Reads the stored members again, because `group` may be older than the last change and the
      // choice that people save replaces the whole list.
      read: async () => (await GroupApi.find(backend, family, group.id)).deviceIds,
      confirmLabel: S.dvSave,
      failure: words.notChanged,
      onSave: (deviceIds) => save(group, { deviceIds }),
    });

  // The sheet has reloaded the list before it closes, so the new group can be looked up in the
  // cache. If people cancelled, no group is found and nothing more happens.
  const createWith = async (deviceId: string) => {
    const id = await create([deviceId]);
    // The group is needed for its members: people may have removed the device in the sheet, and
    // then it must stay in its old room.
    const group = queries.getQueryData<Group[]>(key)?.find((one) => one.id === id);
    // The device moves, so it also leaves the room that it was in.
    if (family === "rooms" && group?.deviceIds.includes(deviceId))
      await belong.run({ group, deviceId, joins: true });
  };

  return {
    create,
    editDevices,
    /** Whether the group is being deleted, or the device is on its way in or out of one. */
    isBusy: (id: string) => remove.isBusy(id) || belong.isBusy(id),

    showMenu: (group: Group) =>
      showActionSheet({
        title: group.name,
        subtitle: family === "groups" ? kindText(group) : undefined,
        actions: [
          { label: S.dvEditDevices, icon: DevicesIcon, onSelect: () => void editDevices(group) },
          { label: words.rename, icon: RenameIcon, onSelect: () => void rename(group) },
          { label: words.delete, icon: DeleteIcon, danger: true, onSelect: () => void remove.run(group) },
        ],
      }),

    /** A tap puts the device in, or takes it out of one that it is in. */
    place: ({ id: deviceId, name }: DeviceLite, groups: readonly Group[]) =>
      showActionSheet({
        title: family === "rooms" ? S.dvRoomsFor(name) : S.dvGroupsFor(name),
        subtitle: groups.length === 0 ? words.none : undefined,
        actions: [
          ...groups.map((group) => {
            // Fixed when the menu opens, so a tap does what the check mark promised, even if
            // somebody else changes the group in the meantime.
            const checked = group.deviceIds.includes(deviceId);
            return {
              label: group.name,
              detail: S.dvDeviceCount(group.deviceIds.length),
              icon: groupIcon(family, group),
              checked,
              onSelect: () => void belong.run({ group, deviceId, joins: !checked }),
            };
          }),
          { label: words.create, icon: AddIcon, onSelect: () => void createWith(deviceId) },
        ],
      }),
  };
};
