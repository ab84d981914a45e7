import { Capacitor } from "@capacitor/core";
import { isPhone } from "./phone";

/** A picture of one element as it is on screen, frames included, and of nothing around it. */
export const screenshotOf = (element: HTMLElement): Promise<Blob> =>
  isPhone ? fromPhone(element) : fromTab(element);

const cut = (picture: CanvasImageSource, x: number, y: number, width: number, height: number) => {
  const canvas = new OffscreenCanvas(Math.floor(width), Math.floor(height));
  canvas.getContext("2d")!.drawImage(picture, -Math.ceil(x), -Math.ceil(y));
  return canvas.convertToBlob({ type: "image/jpeg", quality: 0.9 });
};

const fromPhone = async (element: HTMLElement) => {
  const [{ Screenshot }, { Filesystem }] = await Promise.all([
    import("@capawesome/capacitor-screenshot"),
    import("@capacitor/filesystem"),
  ]);
  const { uri } = await Screenshot.take();
  try {
    const whole = await createImageBitmap(await (await fetch(Capacitor.convertFileSrc(uri))).blob());
    const scale = whole.width / window.innerWidth;
    const { x, y, width, height } = element.getBoundingClientRect();
    return await cut(whole, x * scale, y * scale, width * scale, height * scale);
  } finally {
    // The screenshot contains more than the element.
    await Filesystem.deleteFile({ path: `file://${uri}` }).catch(() => undefined);
  }
};

// The engine knows these; the types of the standard don't.
declare const CropTarget: { fromElement(element: Element): Promise<unknown> };
type TabTrack = MediaStreamTrack & { cropTo?: (target: unknown) => Promise<void> };

/** No script can see into a frame of another origin. The engine's own capture can, once people allow it. */
const fromTab = async (element: HTMLElement) => {
  const wish = { video: true, audio: false, preferCurrentTab: true };
  const stream = await navigator.mediaDevices.getDisplayMedia(wish);
  try {
    const track: TabTrack | undefined = stream.getVideoTracks()[0];
    if (!track?.cropTo) throw new DOMException("Only this tab can be shown", "NotAllowedError");
    await track.cropTo(await CropTarget.fromElement(element));
    const video = Object.assign(document.createElement("video"), { srcObject: stream, muted: true });
    await video.play();
    return await cut(video, 0, 0, video.videoWidth, video.videoHeight);
  } finally {
    for (const track of stream.getTracks()) track.stop();
  }
};
