import type { Page } from "@playwright/test";
import { toDataURL } from "qrcode";

/** Gives the page a camera that sees a QR code. */
export const holdBeforeCamera = async (page: Page, text: string) => {
  await page.evaluate(
    async (address) => {
      const picture = new Image();
      picture.src = address;
      await picture.decode();
      const canvas = document.createElement("canvas");
      Object.assign(canvas, { width: 720, height: 1280 });
      const paper = canvas.getContext("2d")!;
      navigator.mediaDevices.getUserMedia = async () => {
        // A picture that isn't redrawn gives no frames.
        setInterval(() => {
          paper.fillStyle = "white";
          paper.fillRect(0, 0, 720, 1280);
          paper.drawImage(picture, 240, 520, 240, 240);
        }, 50);
        return canvas.captureStream();
      };
    },
    await toDataURL(text, { width: 320 }),
  );
};
