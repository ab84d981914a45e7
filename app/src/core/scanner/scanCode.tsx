import { lazy, Suspense } from "react";
import { showFullScreenDialog2 } from "@/config/themes";
import type { ScannedCode } from "./readCode";

const Scanner = lazy(async () => ({ default: (await import("./QrCodeScannerPage")).QrCodeScannerPage }));

/**
 * Lets people scan a code with the camera; undefined if they leave without one. The page stays as it is under the
 * scanner.
 */
export const scanCode = (): Promise<ScannedCode | undefined> =>
  showFullScreenDialog2<ScannedCode>((close) => (
    <Suspense>
      <Scanner onClose={close} />
    </Suspense>
  ));
