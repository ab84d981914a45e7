import CloseIcon from "~icons/material-symbols/close-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { backStack } from "@/utils/backStack";

/** For the end of a sheet's title. As with the back key, what is unsaved asks first. */
export const CloseButton = () => (
  <KsIconButton icon={CloseIcon} label={S.close} onClick={() => backStack.pressBack()} />
);
