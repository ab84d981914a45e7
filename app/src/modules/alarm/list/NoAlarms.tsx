import AllClearIcon from "~icons/material-symbols/check-circle-outline-rounded";
import NoMatchIcon from "~icons/material-symbols/filter-alt-off-outline-rounded";
import ShelfIcon from "~icons/material-symbols/notifications-paused-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import type { AlarmQuery } from "../AlarmQuery";

/** "All clear" is said only where no filter could hide an active alarm of the place. */
export const NoAlarms = ({ query: { status, severity, assignee, search } }: { query: AlarmQuery }) => {
  if (status === "shelved")
    return <KsEmptyState icon={ShelfIcon} title={S.alShelfEmpty} message={S.alShelfEmptyBody} />;
  if (status !== "active" || severity || assignee || search)
    return <KsEmptyState icon={NoMatchIcon} title={S.alNoMatch} message={S.alNoMatchBody} />;
  return <KsEmptyState icon={AllClearIcon} title={S.alAllClear} message={S.alAllClearBody} />;
};
