import { useEffect, useEffectEvent, useState } from "react";
import { ksConfirm, showAlertDialog } from "@/config/themes";
import { S } from "@/generated/S";
import {
  askForCamera,
  hasCameraAccess,
  hasSeveralCameras,
  hasTorch,
  openCamera,
  setTorch,
  stopCamera,
  type Facing,
} from "@/platform/camera";
import { onForeground } from "@/platform/foreground";
import { isPhone } from "@/platform/phone";
import { openPhoneSettings } from "@/platform/systemSettings";

interface Picture {
  readonly stream: MediaStream;
  readonly torch: boolean;
  readonly several: boolean;
}

type Camera = Picture | "starting" | "refused" | "broken";

/** The camera while the page is open, and what people can do with it. */
export const useCamera = () => {
  const [camera, setCamera] = useState<Camera>("starting");
  // A new object restarts the camera, even for the same side.
  const [wanted, setWanted] = useState<{ facing: Facing }>({ facing: "environment" });
  const [torchOn, setTorchOn] = useState(false);
  const picture = typeof camera === "object" ? camera : undefined;
  const start = () => setWanted({ ...wanted });

  useEffect(() => {
    let left = false;
    const opening = openCamera(wanted.facing);
    const show = async () => {
      try {
        const stream = await opening;
        const next = { stream, torch: hasTorch(stream), several: await hasSeveralCameras() };
        if (!left) setCamera(next);
      } catch (error) {
        const refused = error instanceof DOMException && error.name === "NotAllowedError";
        if (!left) setCamera(refused ? "refused" : "broken");
      }
    };
    void show();
    return () => {
      left = true;
      void opening.then(stopCamera, () => undefined);
    };
  }, [wanted]);

  const comeBack = useEffectEvent(async () => {
    if (camera === "refused" && (await hasCameraAccess())) start();
  });
  useEffect(() => onForeground(() => void comeBack()), []);

  return {
    stream: picture?.stream,
    refused: camera === "refused",
    failed: camera === "refused" || camera === "broken",
    torchOn,
    allow: async () => {
      const access = await askForCamera();
      if (access === "granted") start();
      else if (access === "blocked") await leadToSettings();
    },
    switchCamera: picture?.several
      ? () => {
          setTorchOn(false);
          setWanted({ facing: wanted.facing === "user" ? "environment" : "user" });
        }
      : undefined,
    toggleTorch: picture?.torch
      ? () => {
          // If the torch doesn't respond, its state is unchanged.
          void setTorch(picture.stream, !torchOn).then(
            () => setTorchOn(!torchOn),
            () => undefined,
          );
        }
      : undefined,
  };
};

const leadToSettings = async () => {
  const question = { title: S.unableToUseCamera, message: S.openSettingsAndGrantAccessToCameraToContinue };
  // A browser's settings can't be opened from a page.
  if (!isPhone) await showAlertDialog({ ...question, confirmText: S.close });
  else if (await ksConfirm({ ...question, confirmLabel: S.openAppSettings }))
    await openPhoneSettings("ApplicationDetails");
};
