/*
 * Chooses what to show when the counts couldn't be loaded, going by the kind of error. Missing
 * rights come first, then errors that count as final, and what remains is treated as a device or
 * cloud out of reach. Just that last case can offer the local network, and only for a device that
 * is known there.
 */
import { useStore } from "zustand";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import WifiIcon from "~icons/material-symbols/wifi-rounded";
import { KsButton, KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { isForbidden } from "@/utils/services/failure/failureOf";
import { isFinal } from "@/utils/services/device/callDevice";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { NoAccess } from "@/widgets/page/NoAccess";
import type { ControlPage } from "./useControlPage";

/** Shown in place of the channels: what can't be reached, and the local network as an alternative. */
export const OfflineState = ({ page: { device, counts, isLocallyKnown } }: { page: ControlPage }) => {
  // Read through the store's hook, so the title changes by itself when the cloud goes or comes
  // back.
  const isCloudThere = useStore(useServices().cloudStatus.reachable);
  const retry = () => void counts.reload();
  const why = whyNotDone(counts.error, S.ctDeviceIsOffline, { away: S.ctDeviceIsOffline });
  const look = { icon: CloudOffIcon, title: isCloudThere ? why : S.lnCloudDown };

  // Must stay ahead of the cases below, which all offer a retry; this one gives none.
  if (isForbidden(counts.error)) return <NoAccess isWholePage={false} isThing />;
  if (isFinal(counts.error))
    return (
      <LoadFailed
        small
        message={whyNotSwitched(counts.error, "", S.cmSomethingWrong)}
        onRetry={counts.reload}
      />
    );
  if (!isLocallyKnown) return <KsEmptyState {...look} onRetry={retry} />;
  // The local network takes the place of the main action here, so the retry moves to a text button
  // in `extra`.
  return (
    <KsEmptyState
      {...look}
      error
      actionLabel={S.lnUseLocal}
      actionIcon={WifiIcon}
      onAction={() => navigateTo(pathTo("/localDevices/:id", { id: device.id }))}
      extra={
        <KsButton look="text" icon={RefreshIcon} onClick={retry} data-load-failed>
          {S.tryAgain}
        </KsButton>
      }
    />
  );
};
