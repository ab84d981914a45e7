/*
 * Follows two stores: whether the cloud is reachable, and how many devices local control has
 * learned. The banner stays mounted and is only hidden while the cloud answers, so a change of
 * either store updates the same element.
 */
import { useStore } from "zustand";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { Ks } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { localDeviceCount } from "@/utils/services/cloud/localDeviceCount";
import frame from "@/widgets/shellBanner.module.css";
import styles from "./CloudBanner.module.css";

/** @public Shown above the page while the cloud is unreachable. It leads to the devices on the local network. */
export const CloudBanner = () => {
  const reachable = useStore(useServices().cloudStatus.reachable);
  // prepareOnReturn copies the count of the LAN service into this store, so the banner needs no
  // service for it. Below 1, the wording without a number is used.
  const count = useStore(localDeviceCount);
  return (
    <aside className={frame.banner} hidden={reachable} aria-label={S.lnTitle} aria-live="polite">
      <button type="button" className={styles.bar} onClick={() => navigateTo("/localDevices")}>
        <CloudOffIcon color={Ks.ink(Ks.palette.warning)} />
        <span className={styles.words}>
          <strong>{S.lnBanner}</strong> {count < 1 ? S.lnBannerNone : S.lnBannerSome(count)}
        </span>
        <ChevronIcon />
      </button>
    </aside>
  );
};
