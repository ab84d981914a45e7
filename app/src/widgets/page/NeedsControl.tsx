import LockIcon from "~icons/material-symbols/lock-outline";
import { KsNote } from "@/config/themes";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { S } from "@/generated/S";

/** For people who may only look: what the page offers would be refused, a form only after all the work. */
export const NeedsControl = () =>
  !whoMayControl(useViewer()) && <KsNote icon={LockIcon} text={S.mtpNeedsPerm} />;
