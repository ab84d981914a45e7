import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";

/** For the end of a page's bar or a section's title. */
export const RefreshButton = ({ onRefresh, disabled }: { onRefresh: () => unknown; disabled?: boolean }) => (
  <KsIconButton icon={RefreshIcon} label={S.refresh} disabled={disabled} onClick={() => void onRefresh()} />
);
