/*
 * Shows a still picture from the camera whose address is kept in storage, and takes a new one at a
 * fixed interval. The outer component settles the address and covers its absence or a failed read.
 * `Picture` then owns the timer, the request and the canvas until it unmounts.
 */
import { useEffect, useRef, useState } from "react";
import NoCameraIcon from "~icons/material-symbols/videocam-off-outline-rounded";
import { Ks } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { isOnScreen } from "@/platform/foreground";
import * as read from "@/utils/read";
import { wallCameraKey } from "@/utils/services/kiosk/wallCamera";
import { fetchSnapshot } from "@/widgets/video/fetchSnapshot";
import { homeKey } from "../loads";
import { Failed, Tile } from "./Tile";
import styles from "./tiles.module.css";

const pictureEvery = 10_000;

export const CameraTile = () => {
  const {
    data: address,
    error,
    reload,
  } = useLoad({
    key: homeKey("camera address"),
    // `null` says that no address is stored, while undefined means that the read hasn't finished.
    // The hint to add a camera appears only for `null`, so it doesn't flash up during loading.
    load: async ({ storage }) => read.trimmed(await storage.getItem(wallCameraKey)) ?? null,
    forget: true,
  });
  // The key remounts `Picture` for another address, so neither the old picture nor its state
  // carries over.
  if (address) return <Picture key={address} address={address} />;
  return (
    <Tile>
      {error !== undefined && <Failed onRetry={reload} />}
      {address === null && error === undefined && (
        <div className={styles.absent}>
          <NoCameraIcon color="var(--ks-text-lo)" />
          <strong>{S.whNoCamera}</strong>
          <small>{S.whAddSnapshot}</small>
        </div>
      )}
    </Tile>
  );
};

/** Each picture stays until the next one has come. */
const Picture = ({ address }: { address: string }) => {
  const canvas = useRef<HTMLCanvasElement>(null);
  // Undefined until the first attempt ends, then whether the latest one brought a picture. This
  // separates loading from failure.
  const [works, setWorks] = useState<boolean>();

  useEffect(() => {
    const leaving = new AbortController();
    // A request that takes longer than the interval makes the next ticks pass, so requests don't
    // pile up or finish out of order.
    let isFetching = false;
    const take = async () => {
      if (isFetching || !isOnScreen()) return;
      isFetching = true;
      const picture = await fetchSnapshot(address, leaving.signal).catch(() => undefined);
      isFetching = false;
      // Leaving aborts the request, which also ends up here without a picture. That mustn't count
      // as a camera failure.
      if (leaving.signal.aborted || !canvas.current) return;
      setWorks(picture !== undefined);
      if (!picture) return;
      // The size has to be read first, because the transfer detaches the bitmap and leaves its
      // width and height at 0.
      Object.assign(canvas.current, { width: picture.width, height: picture.height });
      canvas.current.getContext("bitmaprenderer")?.transferFromImageBitmap(picture);
    };
    void take();
    const timer = setInterval(() => void take(), pictureEvery);
    return () => {
      clearInterval(timer);
      leaving.abort();
    };
  }, [address]);

  return (
    <Tile>
      <canvas
        ref={canvas}
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- It is drawn from bytes that an img can't fetch.
        role="img"
        aria-label={S.whCamera}
        className={styles.picture}
        data-shown={works || undefined}
      />
      {!works && (
        <div className={styles.absent}>
          {works === false && <NoCameraIcon color={Ks.ink(Ks.palette.danger)} />}
          {works === false ? <strong>{S.whNoPicture}</strong> : <small>{S.alLoading}</small>}
        </div>
      )}
    </Tile>
  );
};
