/*
 * Shows whether tags are being read in the background, with one button that starts or stops it.
 * The state lives in the shared NfcService, not in the component, so it survives leaving the page
 * and is shown correctly on the next visit. Enabling passes the action of a read tag to the launch
 * service, which runs it and reports the outcome.
 */
import type { CSSProperties } from "react";
import { useStore } from "zustand";
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import NfcIcon from "~icons/material-symbols/nfc-rounded";
import StopIcon from "~icons/material-symbols/stop-rounded";
import { Ks, KsGradientButton, KsStatusPill } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { NfcLaunchService } from "./NfcLaunchService";
import styles from "./NfcScanPage.module.css";
import { NfcService } from "./NfcService";

const { success, accent, danger } = Ks.palette;
const red = {
  gradient: `linear-gradient(135deg, ${Ks.mix(danger, "#000000", 0.2)}, ${danger})`,
  glow: danger,
};

/**
 * A phone without NFC wins over the reading state, so "active" is never shown next to the error.
 */
const lookOf = (isAvailable: boolean, isReading: boolean) => {
  if (!isAvailable)
    return {
      Icon: ErrorIcon,
      color: danger,
      text: S.nfsUnsupported,
      pill: S.nfsUnavailable,
      pillColor: danger,
    };
  return isReading
    ? { Icon: NfcIcon, color: success, text: S.nfsActive, pill: S.cpActive, pillColor: success }
    : { Icon: NfcIcon, color: accent, text: S.nfsOffBody, pill: S.lnOff, pillColor: "var(--ks-text-lo)" };
};

/** Switches the reading of tags on and off. It continues after the page is left. */
export const NfcScanPage = () => {
  const services = useServices();
  // Until the first check is answered `data` is undefined and counts as available, so the page
  // doesn't open with an error.
  const nfc = NfcService.instance(services);
  // Loaded again when people return from the phone's settings.
  const isAvailable = useLoad({ key: ["nfc"], load: () => nfc.isAvailable() }).data ?? true;
  // The store may still say true after NFC was switched off in the settings, so both must hold.
  // The hook stands first, because it has to run on every render.
  const isReading = useStore(nfc.isReading) && isAvailable;
  const enable = useAction({
    // `tap` gets no second argument, so a tag read here isn't doubtful and nobody is asked whether
    // they meant it.
    run: () => nfc.enableBackground((action) => NfcLaunchService.instance(services).tap(action)),
    // A start that fails or is cancelled resolves to false instead of throwing, so the message is
    // needed here as well as in `failed`.
    done: (isOn) => (isOn ? undefined : S.nfsStartFailed),
    failed: () => S.nfsStartFailed,
  });
  const { Icon, color, text, pill, pillColor } = lookOf(isAvailable, isReading);
  return (
    <KsPage title={S.nfsTitle} subtitle={S.nfsSubtitle}>
      <div className={styles.state} style={{ "--color": color } as CSSProperties}>
        <span className={styles.circle} data-reading={isReading || undefined}>
          <Icon />
        </span>
        <output className={styles.text}>{text}</output>
        <KsStatusPill dot label={pill} color={pillColor} />
        <div className={styles.button}>
          {isReading ? (
            <KsGradientButton
              {...red}
              icon={StopIcon}
              label={S.nfsStop}
              onPressed={() => nfc.disableBackground()}
            />
          ) : (
            <KsGradientButton
              icon={NfcIcon}
              label={S.nfsEnable}
              busy={enable.isBusy()}
              onPressed={isAvailable ? () => void enable.run() : undefined}
            />
          )}
        </div>
      </div>
    </KsPage>
  );
};
