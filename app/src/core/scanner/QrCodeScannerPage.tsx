import { useEffect, useRef } from "react";
import CameraIcon from "~icons/material-symbols/photo-camera-rounded";
import CloseIcon from "~icons/material-symbols/close-rounded";
import FlashOffIcon from "~icons/material-symbols/flash-off-rounded";
import FlashOnIcon from "~icons/material-symbols/flash-on-rounded";
import NoCameraIcon from "~icons/material-symbols/no-photography-outline-rounded";
import SwitchIcon from "~icons/material-symbols/cameraswitch-rounded";
import { KsGradientButton, KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import { keepUpright } from "@/platform/screen";
import styles from "./QrCodeScannerPage.module.css";
import type { ScannedCode } from "./readCode";
import { useCamera } from "./useCamera";
import { useCodeReader } from "./useCodeReader";

interface Props {
  /** With the first code that was read, or with nothing when people leave. */
  onClose: (code?: ScannedCode) => void;
}

export const QrCodeScannerPage = ({ onClose }: Props) => {
  const video = useRef<HTMLVideoElement>(null);
  const frame = useRef<HTMLDivElement>(null);
  const { stream, refused, failed, torchOn, allow, switchCamera, toggleTorch } = useCamera();
  useCodeReader(video, frame, onClose);

  useEffect(() => {
    if (video.current) video.current.srcObject = stream ?? null;
  }, [stream]);

  useEffect(() => {
    void keepUpright(true);
    return () => void keepUpright(false);
  }, []);

  return (
    <div className={styles.page} data-theme="dark">
      {failed ? (
        <div className={styles.failure}>
          <NoCameraIcon />
        </div>
      ) : (
        <video ref={video} className={styles.video} autoPlay playsInline muted aria-hidden />
      )}
      <div ref={frame} className={styles.window}>
        {[0, 90, 180, 270].map((turn) => (
          <span key={turn} className={styles.corner} style={{ rotate: `${turn}deg` }} />
        ))}
      </div>
      <main className={styles.hint} dir="auto">
        {failed ? S.unableToUseCamera : S.pleaseScanQrCodeOnYourDevice}
      </main>
      <header className={styles.bar}>
        <KsIconButton icon={CloseIcon} label={S.close} onClick={() => onClose()} />
        <h1 className={styles.title}>{S.scanACode}</h1>
        {toggleTorch && (
          <KsIconButton
            icon={torchOn ? FlashOffIcon : FlashOnIcon}
            label={S.toggleFlash}
            onClick={toggleTorch}
          />
        )}
        {switchCamera && <KsIconButton icon={SwitchIcon} label={S.toggleCamera} onClick={switchCamera} />}
      </header>
      {refused && (
        <div className={styles.allow}>
          <KsGradientButton icon={CameraIcon} label={S.allowAccess} onPressed={() => void allow()} />
        </div>
      )}
    </div>
  );
};
