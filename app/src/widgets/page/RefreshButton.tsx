import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useTrying } from "./useTrying";

/** For the end of a page's bar or a section's title. */
export const RefreshButton = ({ onRefresh, disabled }: { onRefresh: () => unknown; disabled?: boolean }) => {
  const { isTrying, retry } = useTrying(onRefresh);
  return (
    <KsIconButton
      icon={RefreshIcon}
      label={S.refresh}
      busy={isTrying}
      disabled={disabled}
      onClick={() => void retry()}
    />
  );
};
