/*
 * Chooses the icon and colour that stand for a change's action. The change card and the version
 * row both ask here, so an action looks the same in the feed and in the history.
 */
import CreateIcon from "~icons/material-symbols/add-circle-outline-rounded";
import CompleteIcon from "~icons/material-symbols/check-circle-outline-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import EditIcon from "~icons/material-symbols/edit-outline-rounded";
import HandIcon from "~icons/material-symbols/pan-tool-alt-outline-rounded";
import RunIcon from "~icons/material-symbols/play-arrow-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import RevertIcon from "~icons/material-symbols/settings-backup-restore-rounded";
import AckIcon from "~icons/material-symbols/verified-user-outline-rounded";
import { Ks } from "@/config/themes";
import type { ActionLook } from "../EntryCard";

const { accent, danger, success, teal, violet, warning } = Ks.palette;

/**
 * Keyed by the action's code as the backend sends it, not by its translated name, and the case
 * must match. The code "update" has no entry and so gets the edit look, as does an empty action.
 * Enabling and disabling share an icon and differ by colour alone.
 */
const looks = new Map<string, ActionLook>([
  ["create", { icon: CreateIcon, color: success }],
  ["delete", { icon: DeleteIcon, color: danger }],
  ["enable", { icon: PowerIcon, color: success }],
  ["disable", { icon: PowerIcon, color: "#8a93a5" }],
  ["run", { icon: RunIcon, color: accent }],
  ["revert", { icon: RevertIcon, color: warning }],
  ["complete", { icon: CompleteIcon, color: success }],
  ["ack", { icon: AckIcon, color: teal }],
  ["override", { icon: HandIcon, color: warning }],
  ["release", { icon: HandIcon, color: warning }],
]);

/** Whatever has no look of its own is an edit. */
export const changeLook = (action: string): ActionLook =>
  looks.get(action) ?? { icon: EditIcon, color: violet };
