import CloseIcon from "~icons/material-symbols/close-rounded";
import { KsIconButton, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";

/** For the end of a sheet's title. */
export const CloseButton = ({ layer }: { layer: LayerHandle<never> }) => (
  <KsIconButton icon={CloseIcon} label={S.close} onClick={() => layer.close()} />
);
