import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";

/** Empties a slot. The device drops it at the next save. */
export const ClearButton = ({ onClick }: { onClick: () => void }) => (
  <KsIconButton
    icon={DeleteIcon}
    label={S.delete}
    size={22}
    style={{ color: Ks.ink(Ks.palette.danger) }}
    onClick={onClick}
  />
);
