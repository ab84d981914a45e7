// The codes with which a device with Matter firmware joins a smart-home app. Adding a device to this app is in
// `provisioning`.

import {
  Ks,
  KsCircularProgress,
  ksCopy,
  KsPressable,
  KsSheet,
  KsStack,
  KsStatusPill,
  modalOf,
  openLayer,
  type LayerHandle,
} from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import { QrCode } from "@/widgets/QrCode";
import { formatCode, readPairing, type MatterPairing } from "./MatterPairing";
import styles from "./MatterPairingSheet.module.css";

/** @public Shows the codes with which a device joins a smart-home app. */
export const showMatterPairingSheet = (deviceId: string, deviceName: string) =>
  openLayer((layer) => <MatterPairingSheet {...{ layer, deviceId, deviceName }} />);

interface Props {
  layer: LayerHandle;
  deviceId: string;
  deviceName: string;
}

/**
 * The pill in the header and the body share one load. The pill appears once there is data, while
 * `Loaded` shows the spinner or the failure in the body.
 */
function MatterPairingSheet({ layer, deviceId, deviceName }: Props) {
  // The device's id is part of the key, so one device's codes are never shown for another.
  const pairing = useLoad({
    key: ["matterPairing", deviceId],
    // A reply without success makes this throw, so a refusal shows the same sentence as a device
    // that can't be reached.
    load: ({ client }) => readPairing(client, deviceId),
    forget: true,
    // The code must not change while people type it into another app.
    freshFor: Infinity,
  });
  return (
    <KsSheet {...modalOf(layer)} title={S.capMatter} trailing={pairing.data && <State {...pairing.data} />}>
      <KsStack gap={14}>
        <Loaded
          small
          load={pairing}
          why={() => S.mtrUnreachable}
          skeleton={
            <div className={styles.waiting}>
              <KsCircularProgress />
            </div>
          }
        >
          {(data) =>
            data.isMatter ? (
              <Codes {...data} deviceName={deviceName} />
            ) : (
              <p className={styles.hint}>{S.mtrHomekitVariant}</p>
            )
          }
        </Loaded>
      </KsStack>
    </KsSheet>
  );
}

/**
 * The lookup finds a label for each state because `readPairing` turns unknown numbers into
 * "stopped".
 */
const State = ({ state }: MatterPairing) => (
  <KsStatusPill
    label={{ commissioned: S.dhkCommissioned, ready: S.dhkReady, stopped: S.cmStopped }[state]}
    color={state === "commissioned" ? Ks.palette.success : "var(--ks-text-lo)"}
  />
);

/**
 * Either code may be empty. Without `qr` no image is drawn, and without `code` a dash appears and
 * tapping does nothing. What is copied is the code as the device sent it: 34970112332, although
 * 3497-011-2332 is shown. `dir="ltr"` keeps the digit groups in order in right-to-left languages.
 */
const Codes = ({ qr, code, state, deviceName }: MatterPairing & { deviceName: string }) => (
  <>
    {qr && <QrCode text={qr} label={S.avQr} />}
    <KsPressable className={styles.code} onTap={code ? () => void ksCopy(code, S.mtrCodeCopied) : undefined}>
      <span>{S.mtrManualCode}</span>
      <strong dir="ltr">{formatCode(code) || "—"}</strong>
      {code && <span>{S.mtrTapCopy}</span>}
    </KsPressable>
    <p className={styles.hint}>
      {state === "commissioned" ? S.mtrAlready(deviceName) : S.mtrHowTo(deviceName)}
    </p>
  </>
);
