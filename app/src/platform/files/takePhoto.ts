import { askForCamera } from "../camera";
import { isPhone } from "../phone";
import { pickPicture, scalePicture } from "./pickPicture";

const size = { longestSide: 1920 };

/** A photo from the camera, scaled; nothing when people take none. Fails when the camera may not be used. */
export const takePhoto = async (): Promise<Blob | undefined> => {
  if (!isPhone) {
    // Without a tap a browser opens nothing, and never says so.
    if (!navigator.userActivation.isActive) throw new DOMException("A photo needs a tap", "NotAllowedError");
    return pickPicture({ ...size, fromCamera: true });
  }
  if ((await askForCamera()) !== "granted")
    throw new DOMException("The camera was refused", "NotAllowedError");
  const { Camera, CameraErrorCode } = await import("@capacitor/camera");
  const photo = await Camera.takePhoto({}).catch((error: { code?: unknown }) => {
    if (error.code !== CameraErrorCode.TakePhotoCancelled) throw error;
  });
  return photo?.webPath ? scalePicture(await (await fetch(photo.webPath)).blob(), size) : undefined;
};
