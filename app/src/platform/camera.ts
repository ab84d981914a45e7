import { accessOf, type Access } from "./access";
import { isPhone } from "./phone";

const browserAnswer = async () => {
  const { state } = await navigator.permissions.query({ name: "camera" });
  return state;
};

export const hasCameraAccess = async (): Promise<boolean> => {
  if (!isPhone) return (await browserAnswer()) === "granted";
  const { Camera } = await import("@capacitor/camera");
  return (await Camera.checkPermissions()).camera === "granted";
};

export const askForCamera = async (): Promise<Access> => {
  if (!isPhone) return askInBrowser();
  const { Camera } = await import("@capacitor/camera");
  return accessOf((await Camera.requestPermissions({ permissions: ["camera"] })).camera);
};

/** A browser asks when the camera is opened. */
const askInBrowser = async (): Promise<Access> => {
  try {
    stopCamera(await openCamera("environment"));
    return "granted";
  } catch {
    return accessOf(await browserAnswer());
  }
};

export type Facing = "environment" | "user";

/** Fails with a `NotAllowedError` when people or the system refuse. */
export const openCamera = (facing: Facing): Promise<MediaStream> =>
  navigator.mediaDevices.getUserMedia({
    video: { facingMode: facing, width: { ideal: 1920 }, height: { ideal: 1080 } },
  });

export const stopCamera = (stream: MediaStream): void => {
  for (const track of stream.getTracks()) track.stop();
};

/** Whether there is another camera to switch to. Known only once access is granted. */
export const hasSeveralCameras = async (): Promise<boolean> => {
  const devices = await navigator.mediaDevices.enumerateDevices();
  return devices.filter(({ kind }) => kind === "videoinput").length > 1;
};

// The engine knows the torch; the types of the standard don't.
type Torch = { torch?: boolean };

export const hasTorch = (stream: MediaStream): boolean =>
  (stream.getVideoTracks()[0]?.getCapabilities() as Torch | undefined)?.torch === true;

export const setTorch = async (stream: MediaStream, on: boolean): Promise<void> => {
  const torch: Torch = { torch: on };
  await stream.getVideoTracks()[0]?.applyConstraints({ advanced: [torch as MediaTrackConstraintSet] });
};
