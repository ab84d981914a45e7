/*
 * Turns the action type of an audit log entry into an icon with a colour and into a line of text.
 * Both work on the type's words instead of a table of all types, so a type that nobody listed
 * still gets a look and a readable line.
 */
import type { ActionType, AuditLog } from "@kestrin/client";
import AddedIcon from "~icons/material-symbols/add-circle-outline-rounded";
import DeletedIcon from "~icons/material-symbols/delete-outline-rounded";
import UpdatedIcon from "~icons/material-symbols/edit-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import ReadIcon from "~icons/material-symbols/monitoring-rounded";
import LoginIcon from "~icons/material-symbols/login-rounded";
import LogoutIcon from "~icons/material-symbols/logout-rounded";
import CommandIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import { Ks } from "@/config/themes";
import type { ActionLook } from "../EntryCard";

const { accent, danger, success, teal, violet, warning } = Ks.palette;

/** The first that fits decides: deleted attributes are a deletion. */
const looks: readonly (readonly [RegExp, ActionLook])[] = [
  [/ADDED|CREATED/, { icon: AddedIcon, color: success }],
  [/DELETED/, { icon: DeletedIcon, color: danger }],
  [/UPDATED/, { icon: UpdatedIcon, color: warning }],
  [/LOGIN/, { icon: LoginIcon, color: accent }],
  [/LOGOUT/, { icon: LogoutIcon, color: "var(--ks-text-lo)" }],
  [/RPC/, { icon: CommandIcon, color: violet }],
  [/ATTRIBUTE|TELEMETRY/, { icon: ReadIcon, color: teal }],
];

/**
 * ATTRIBUTES_DELETED fits both DELETED and ATTRIBUTE, and the earlier row makes it a deletion;
 * moving the ATTRIBUTE row up would change that. A type that fits no row gets the history icon.
 */
export const auditLook = (type: ActionType): ActionLook =>
  looks.find(([part]) => part.test(type))?.[1] ?? { icon: HistoryIcon, color: accent };

/** Attributes Updated · KC8-1001 */
export const auditLine = ({ actionType, entityName, entityId }: AuditLog): string => {
  // ATTRIBUTES_UPDATED splits into two words, which become "Attributes" and "Updated". These words
  // stay English in every language. An empty entity name counts as missing, so the entity type
  // takes its place.
  const words = actionType.split("_").map((word) => word.charAt(0) + word.slice(1).toLowerCase());
  return `${words.join(" ")} · ${entityName || entityId.entityType}`;
};
