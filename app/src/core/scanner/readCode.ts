import type { BarcodeDetector } from "barcode-detector/ponyfill";

export interface ScannedCode {
  readonly text: string;
  /** As engines name it, such as "qr_code". */
  readonly format: string;
}

type Detector = Pick<BarcodeDetector, "detect">;

const engineDetector = async (): Promise<Detector | undefined> => {
  const { BarcodeDetector: Detector } = globalThis as { BarcodeDetector?: typeof BarcodeDetector };
  // Some engines have the class, but support no format.
  const formats: readonly string[] = (await Detector?.getSupportedFormats().catch(() => undefined)) ?? [];
  return Detector && formats.includes("qr_code") ? new Detector() : undefined;
};

const ownDetector = async (): Promise<Detector> => {
  const [{ BarcodeDetector, prepareZXingModule }, { default: wasm }] = await Promise.all([
    import("barcode-detector/ponyfill"),
    import("zxing-wasm/reader/zxing_reader.wasm?url"),
  ]);
  // From the app itself. By default it would be loaded from the web.
  const locateFile = (path: string, folder: string) => (path.endsWith(".wasm") ? wasm : folder + path);
  prepareZXingModule({ overrides: { locateFile } });
  return new BarcodeDetector();
};

let detector: Promise<Detector> | undefined;

/** The first code in a picture. */
export const readCode = async (picture: HTMLCanvasElement): Promise<ScannedCode | undefined> => {
  detector ??= engineDetector().then((found) => found ?? ownDetector());
  const [code] = await (await detector).detect(picture);
  return code && { text: code.rawValue, format: code.format };
};
