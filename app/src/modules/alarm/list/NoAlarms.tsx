/*
 * Picks the message for an empty alarm list from the query alone, so it must be shown only once
 * loading has found no rows.
 */
import AllClearIcon from "~icons/material-symbols/check-circle-outline-rounded";
import NoMatchIcon from "~icons/material-symbols/filter-alt-off-outline-rounded";
import ShelfIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import type { AlarmQuery } from "../AlarmQuery";

/** Shows "All clear" only if no filter, except that of the site, could hide an active alarm. */
export const NoAlarms = ({ query: { status, severity, assignee, search } }: { query: AlarmQuery }) => {
  // Has to come before the next test, which catches every status but "active" and would blame the
  // filters for an empty shelf.
  if (status === "shelved")
    return <KsEmptyState icon={ShelfIcon} title={S.alShelfEmpty} message={S.alShelfEmptyBody} />;
  if (status !== "active" || severity || assignee || search)
    return <KsEmptyState icon={NoMatchIcon} title={S.alNoMatch} message={S.alNoMatchBody} />;
  return <KsEmptyState icon={AllClearIcon} title={S.alAllClear} message={S.alAllClearBody} />;
};
