import CloseIcon from "~icons/material-symbols/close-rounded";
import { S } from "@/generated/S";
import { KsIconButton } from "../actions/KsIconButton";

/** Clears the field whose label is `of`. */
export const ClearButton = ({ of, onClear }: { of: string; onClear: () => void }) => (
  <KsIconButton icon={CloseIcon} size={20} label={`${S.clear}: ${of}`} onClick={onClear} />
);
