import LockIcon from "~icons/material-symbols/lock-outline";
import { KsNote } from "@/config/themes";
import { S } from "@/generated/S";

/** Says that there are conditions or actions which the editor can't show. */
export const UneditableNote = ({ count }: { count: number }) =>
  count > 0 && <KsNote icon={LockIcon} text={S.aeKept(count)} />;
