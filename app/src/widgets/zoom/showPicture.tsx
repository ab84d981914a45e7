/*
 * Opens a layer over the screen with a picture that can be enlarged, and waits for that layer's
 * promise. The picture part also works by itself: it swaps the zoomable image for a notice with a
 * retry when loading fails.
 */
import { useState } from "react";
import BrokenIcon from "~icons/material-symbols/broken-image-outline-rounded";
import { KsEmptyState, KsFullScreen, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { Zoomable } from "./Zoomable";

interface Picture {
  src: string;
  title: string;
  /** How many times larger it can get. */
  most?: number | undefined;
}

/** Shows a picture over the whole screen, to be looked at closely. */
export async function showPicture({ src, title, most }: Picture): Promise<void> {
  await openLayer((layer) => (
    <KsFullScreen stage layer={layer} title={title}>
      <ZoomablePicture src={src} alt={title} most={most} />
    </KsFullScreen>
  ));
}

export function ZoomablePicture({ src, alt, most }: Pick<Picture, "src" | "most"> & { alt: string }) {
  // Holds the address that failed instead of a flag, so a new `src` is tried at once. Retrying
  // clears it, which mounts a fresh image.
  const [broken, setBroken] = useState<string>();
  if (broken === src)
    return <KsEmptyState icon={BrokenIcon} title={S.cmLoadFailed} onRetry={() => setBroken(undefined)} />;
  return (
    <Zoomable most={most}>
      <img src={src} alt={alt} onError={() => setBroken(src)} />
    </Zoomable>
  );
}
