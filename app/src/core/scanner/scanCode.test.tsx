import { MemoryRouter } from "react-router";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { prepareZXingModule, writeBarcode } from "zxing-wasm/writer";
import wasm from "zxing-wasm/writer/zxing_writer.wasm?url";
import { OverlayHost } from "@/config/themes";
import { S } from "@/generated/S";
import { show } from "@/utils/testing/show";
import { ScanLinkPage } from "./ScanLinkPage";
import { scanCode } from "./scanCode";

const drawCode = async (text: string) => {
  prepareZXingModule({ overrides: { locateFile: () => wasm } });
  const { image } = await writeBarcode(text, { format: "QRCode", scale: 8 });
  return createImageBitmap(image!);
};

/** A fake camera that shows a sheet of paper, with a code in its middle once the test holds one there. */
const fakeCamera = () => {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: 720, height: 1280 });
  const paper = canvas.getContext("2d")!;
  let code: ImageBitmap | undefined;
  const draw = () => {
    paper.fillStyle = "#e8e6e0";
    paper.fillRect(0, 0, 720, 1280);
    if (code) paper.drawImage(code, 260, 540, 200, 200);
  };
  draw();
  const timer = setInterval(draw, 40);
  const opened: MediaStream[] = [];
  const camera = {
    allowed: true,
    isOn: () => opened.some((stream) => stream.active),
    hold: (next: ImageBitmap) => (code = next),
  };
  const open = vi.spyOn(navigator.mediaDevices, "getUserMedia").mockImplementation(async () => {
    if (!camera.allowed) throw new DOMException("", "NotAllowedError");
    opened.push(canvas.captureStream());
    return opened.at(-1)!;
  });
  onTestFinished(() => {
    clearInterval(timer);
    open.mockRestore();
  });
  return camera;
};

test("a code that comes into the window is the answer, and the camera goes off", async () => {
  const camera = fakeCamera();
  show(<OverlayHost />);
  const scanned = scanCode();
  await expect.element(page.getByRole("heading", { name: "Scan a code" })).toBeVisible();
  camera.hold(await drawCode("kestrin://device/7"));
  expect(await scanned).toEqual({ text: "kestrin://device/7", format: "qr_code" });
  await vi.waitFor(() => expect(camera.isOn()).toBe(false));
});

test("who leaves gives no answer", async () => {
  fakeCamera();
  show(<OverlayHost />);
  const closed = scanCode();
  await page.getByRole("button", { name: "Close" }).click();
  expect(await closed).toBeUndefined();
  const left = scanCode();
  await expect.element(page.getByRole("heading", { name: "Scan a code" })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  expect(await left).toBeUndefined();
});

test("a refused camera can be allowed later", async () => {
  const camera = fakeCamera();
  camera.allowed = false;
  show(<OverlayHost />);
  const scanned = scanCode();
  await expect.element(page.getByRole("button", { name: "Allow access" })).toBeVisible();
  camera.allowed = true;
  await page.getByRole("button", { name: "Allow access" }).click();
  await expect.element(page.getByRole("button", { name: "Allow access" })).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Close" }).click();
  await scanned;
});

test("a page that opens links says so when a code holds none", async () => {
  const camera = fakeCamera();
  camera.hold(await drawCode("Kitchen tap"));
  show(
    <MemoryRouter>
      <ScanLinkPage />
      <OverlayHost />
    </MemoryRouter>,
  );
  await expect.element(page.getByRole("alert")).toHaveTextContent(S.pvBadQr);
});
