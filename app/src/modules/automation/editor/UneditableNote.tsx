import LockIcon from "~icons/material-symbols/lock-outline";
import { KsNote } from "@/config/themes";
import { S } from "@/generated/S";

/** Tells of conditions or actions that the editor has no controls for. */
export const UneditableNote = ({ count }: { count: number }) =>
  count > 0 && <KsNote icon={LockIcon} text={S.aeKept(count)} />;
