import BackIcon from "~icons/material-symbols/arrow-back-rounded";
import { S } from "@/generated/S";
import { KsIconButton } from "../actions/KsIconButton";

export const BackButton = ({ onBack }: { onBack: () => void }) => (
  <KsIconButton icon={BackIcon} label={S.scBack} data-again onClick={onBack} />
);
