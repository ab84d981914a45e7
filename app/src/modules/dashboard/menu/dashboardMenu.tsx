/*
 * Builds the action sheet for one card and runs the creation of a blank dashboard. The viewer's
 * rights and the card's state decide which entries appear. Entries backed by a factory from `jobs`
 * go to the context's `perform`, which handles questions, progress and failures; the others
 * navigate, copy or open a layer directly. Creation goes through a name prompt, notes the new id
 * in `newDashboards` and then opens the designer, whose closing uses that note.
 */
import CopyIcon from "~icons/material-symbols/content-copy-outline-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import DesignIcon from "~icons/material-symbols/design-services-outline-rounded";
import ExportIcon from "~icons/material-symbols/download-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import UnpinIcon from "~icons/material-symbols/keep-off-outline-rounded";
import PinIcon from "~icons/material-symbols/keep-outline-rounded";
import LinkIcon from "~icons/material-symbols/link-rounded";
import PrivateIcon from "~icons/material-symbols/lock-outline";
import PaletteIcon from "~icons/material-symbols/palette-outline";
import PublicIcon from "~icons/material-symbols/public";
import OpenIcon from "~icons/material-symbols/space-dashboard-outline-rounded";
import { ksCopy, openLayer, showActionSheet, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { promptText } from "@/widgets/form/promptText";
import { saveNew } from "@/widgets/form/saveNew";
import { DashboardCustomizationService } from "../choices/DashboardCustomizationService";
import { PersonalizeSheet } from "../choices/PersonalizeSheet";
import { DashboardApi, newDashboards, publicLink, whyNotChanged } from "../DashboardApi";
import { mayCreateDashboards, mayDelete, mayEdit, mayExport, mayShare } from "../dashboardRights";
import type { Card } from "../cards";
import type { GridContext, Job } from "../GridContext";
import { deleting, duplicating, exporting, pinning, publishing, reloadAfter } from "./jobs";

/**
 * `edit` chooses the designer by being present in the address; the page doesn't look at its value.
 */
const openDesigner = (id: string, name: string) =>
  navigateTo(pathTo("/dashboardView/:id", { id, name, edit: 1 }));

/** All that this person may do with a dashboard. */
export const showDashboardMenu = (context: GridContext, card: Card): Promise<void> => {
  const { viewer, choices, knownTags, perform } = context;
  const { dashboard, choice, name } = card;
  const { id, publicId } = dashboard;
  const entry = (label: string, icon: Icon, onSelect: () => void) => ({ label, icon, onSelect });
  // The job is made when the entry is tapped, so showing the sheet prepares none of them.
  const job = (label: string, icon: Icon, make: (context: GridContext, card: Card) => Job) =>
    entry(label, icon, () => perform(make(context, card)));

  const personalize = () =>
    void openLayer((layer) => (
      <PersonalizeSheet
        {...{ layer, dashboard, choice, knownTags }}
        onSave={(change) => DashboardCustomizationService.change(context, id, change)}
      />
    ));
  // A change needs the stored choices.
  const disabled = choices.data === undefined;

  // Where the person has given the dashboard another name, that is the title and the dashboard's
  // own name follows as the subtitle. A condition that doesn't hold leaves a value such as false
  // in place of its entry. Both pin entries use the same factory, which reads the direction from
  // the card's choice.
  return showActionSheet({
    title: name,
    subtitle: name === dashboard.name ? undefined : dashboard.name,
    actions: [
      entry(S.dbgOpen, OpenIcon, () => context.open(card)),
      {
        ...(choice.pinned ? job(S.dshUnpin, UnpinIcon, pinning) : job(S.dshPin, PinIcon, pinning)),
        disabled,
      },
      { ...entry(S.dshPersonalize, PaletteIcon, personalize), disabled },
      mayEdit(viewer) && entry(S.edOpen, EditIcon, () => navigateTo(pathTo("/appView/:id/edit", { id }))),
      mayEdit(viewer) && entry(S.dbgDesign, DesignIcon, () => openDesigner(id, name)),
      mayCreateDashboards(viewer) && job(S.dbgDuplicate, CopyIcon, duplicating),
      mayExport(viewer) && job(S.dshExport, ExportIcon, exporting),
      publicId !== undefined &&
        entry(S.dshPublicLink, LinkIcon, () => void ksCopy(publicLink(context, dashboard))),
      mayShare(viewer) &&
        (publicId
          ? job(S.dshMakePrivate, PrivateIcon, publishing)
          : job(S.dbgMakePublic, PublicIcon, publishing)),
      mayDelete(viewer) && { ...job(S.delete, DeleteIcon, deleting), danger: true },
    ],
  });
};

/** Asks for a name, makes a blank dashboard and opens the designer on it. */
export const createDashboard = async (context: GridContext): Promise<void> => {
  // Filled in by either callback below, so that the code after the prompt needn't know whether the
  // id came from the creation or from the list.
  const made = { id: "", name: "" };
  await promptText({
    title: S.dbgNew,
    label: S.edDashName,
    confirmLabel: S.igCreate,
    save: saveNew(
      async ({ name }) => {
        // The list is marked for a reload even if this fails. The trimmed name is both sent and
        // kept, so the designer's title matches what was created.
        const id = await reloadAfter(context, DashboardApi.create(context, name.trim()));
        return Object.assign(made, { id, name: name.trim() });
      },
      {
        // A dashboard found in this list is recorded just as a freshly created one would be, with
        // the name it has there.
        list: () => DashboardApi.newest(context),
        answerFor: ({ id, name }) => Object.assign(made, { id, name }),
      },
    ),
    failed: (error) => whyNotChanged(error, S.dbMakeFailed),
  });
  // Without an id, the prompt ended with nothing made, and there is no designer to open.
  if (!made.id) return;
  // Has to come before the designer opens: `afterDesigning` looks for a blank dashboard only if it
  // finds the id in this set.
  newDashboards.add(made.id);
  openDesigner(made.id, made.name);
};
