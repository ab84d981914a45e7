/*
 * Holds the dialogs and requests behind the sites page. Creating and renaming ask for a text,
 * while moving and deleting run through `change`, which asks for confirmation first. `open` leads
 * to renaming, moving devices in and deleting; moving a device out starts from the device itself.
 * Both ways of moving end in `move`, so they share one question and one message.
 */
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import SiteIcon from "~icons/material-symbols/domain-rounded";
import RenameIcon from "~icons/material-symbols/edit-outline-rounded";
import DeviceIcon from "~icons/material-symbols/memory-outline-rounded";
import MoveIcon from "~icons/material-symbols/move-down-rounded";
import { ksConfirm, ksConfirmLoss, KsIconChip, showActionSheet, showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { S } from "@/generated/S";
import { isFull } from "@/utils/services/brand/quota";
import { promptText } from "@/widgets/form/promptText";
import { saveNew } from "@/widgets/form/saveNew";
import { pickOne } from "@/widgets/pick/PickSheet";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { whyActionFailed } from "../companyWhy";
import { shownName } from "../data/dataWording";
import { useChange } from "../useChange";
import type { Site, SiteDevice, SitesView } from "./Site";

const deviceChip = () => <KsIconChip icon={DeviceIcon} size={36} />;
const siteChip = () => <KsIconChip icon={SiteIcon} size={36} />;

/**
 * For the two text prompts, which reload only the sites. Moves and deletions reload the devices
 * too, by way of `change`.
 */
const outcome = { failed: whyActionFailed, reloads: [companyKeys.sites] };

/** What an administrator does on the sites page. */
export const useSiteActions = (view: SitesView | undefined) => {
  const { backend } = useServices();
  const change = useChange(companyKeys.sites, devicesKey);
  // Empty until the view is loaded, so the pickers and the action sheet find no other sites rather
  // than failing.
  const besides = (site: Site) => view?.sites.filter(({ id }) => id !== site.id) ?? [];

  const create = async () => {
    // Checked before the prompt, so that nobody types a name in vain. Without a loaded view there
    // is no limit to compare with, and the prompt opens.
    if (view && isFull(view)) return void showSnack(S.csLimit(view.limit));
    await promptText({
      title: S.csNew,
      label: S.csNameHint,
      confirmLabel: S.igCreate,
      save: saveNew(({ name }) => CompanyApi.createSite(backend, name.trim()), {
        list: async () => (await CompanyApi.sites(backend)).sites,
        correct: ({ id }, { name }) => CompanyApi.renameSite(backend, String(id), name.trim()),
      }),
      done: (_, { name }) => S.csCreated(name.trim()),
      ...outcome,
    });
  };

  const rename = (site: Site) =>
    promptText({
      about: [site.id],
      title: S.csRenameTitle,
      label: S.wtName,
      initial: site.name,
      // Sends no request when `isNew` is false.
      onSave: (text, isNew) => isNew && CompanyApi.renameSite(backend, site.id, text),
      // A name that differs from the old one only by outer spaces gets no message, as nothing has
      // visibly changed.
      done: (_, { name }) => (name.trim() === site.name ? undefined : S.csRenamed),
      ...outcome,
    });

  // The device's id goes along as the id of the change, so moving a second device isn't taken for
  // a double tap on the first. The request starts only after the question is answered with yes.
  const move = async (device: SiteDevice, to: Site) => {
    const name = shownName(device);
    const question = { title: S.csMoveTitle(name, to.name), message: S.csMoveMsg, confirmLabel: S.csMoveBtn };
    await change(
      device.id,
      () => CompanyApi.moveDevice(backend, device.id, to.id),
      S.csMoved(name, to.name),
      () => ksConfirm(question),
    );
  };

  const moveInto = async (site: Site) => {
    // Flattens the other sites into one list of devices. Two sites with 2 and 3 devices give 5
    // choices, each with its site's name as detail. The device itself travels in the choice, so
    // the picked one needs no second search.
    const choices = besides(site).flatMap(({ name, devices }) => {
      const detail = S.csIn(name);
      return devices.map((device) => ({ id: device.id, name: shownName(device), detail, device }));
    });
    const picked = await pickOne({ title: S.csMoveInto(site.name), choices, leading: deviceChip });
    if (picked) await move(picked.device, site);
  };

  const moveOut = async (device: SiteDevice, from: Site) => {
    const to = await pickOne({
      title: S.csMoveTo(shownName(device)),
      choices: besides(from),
      leading: siteChip,
    });
    // Closing the picker without a choice ends here, before any question is asked.
    if (to) await move(device, to);
  };

  // Asks with the dialog for losses, unlike a move, which can be undone by moving back.
  const remove = ({ id, name }: Site) =>
    change(
      id,
      () => CompanyApi.deleteSite(backend, id),
      S.csDeleted,
      () => ksConfirmLoss(S.csDeleteTitle(name), S.csDeleteMsg),
    );

  // Moving devices here is offered only if another site has one. The primary site has no entry for
  // deletion at all, whereas any other site that is still in use shows it disabled, with the
  // reason.
  const open = (site: Site) => {
    // Devices and the people who belong to the site keep it from being deleted. Guests don't
    // count, so a site with guests alone can go.
    const isEmpty = site.devices.length === 0 && site.people.length === 0;
    return showActionSheet({
      title: site.name,
      actions: [
        { label: S.dvRename, icon: RenameIcon, onSelect: () => void rename(site) },
        besides(site).some(({ devices }) => devices.length > 0) && {
          label: S.csMoveHere,
          icon: MoveIcon,
          onSelect: () => void moveInto(site),
        },
        !site.isPrimary && {
          label: S.csDelete,
          detail: isEmpty ? undefined : S.csDeleteBlocked,
          icon: DeleteIcon,
          danger: isEmpty,
          disabled: !isEmpty,
          onSelect: () => void remove(site),
        },
      ],
    });
  };

  return { create, open, moveOut };
};
