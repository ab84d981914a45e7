/*
 * Shows a picture as a tile with the caller's children under it, and opens `PictureView` in a
 * layer on a tap. An image that fails to load gives way to an icon, until the timer clears the
 * flag and a new `img` asks for the picture again.
 */
import { useEffect, useState, type ReactNode } from "react";
import BrokenIcon from "~icons/material-symbols/broken-image-outline-rounded";
import { KsPressable, openLayer } from "@/config/themes";
import { onEvery } from "@/utils/useNow";
import { CamerasApi, type CamPicture } from "../CamerasApi";
import styles from "./pictures.module.css";
import { PictureView } from "./PictureView";

interface Props {
  picture: CamPicture;
  title: string;
  /** Under the picture. */
  children: ReactNode;
}

export const PictureTile = ({ picture, title, children }: Props) => {
  const [isBroken, setBroken] = useState(false);
  // Retries every minute, as other loads do: a bad connection may have kept the picture from loading.
  useEffect(() => (isBroken ? onEvery.minute(() => setBroken(false)) : undefined), [isBroken]);
  // Names the icon as well as the image, so a broken picture is still described to screen readers.
  const alt = picture.description ?? title;
  const open = () => void openLayer<never>((layer) => <PictureView {...{ layer, picture, title }} />);
  return (
    <KsPressable className={styles.tile} onTap={open}>
      <span className={styles.picture}>
        {isBroken ? (
          <BrokenIcon aria-label={alt} />
        ) : (
          <img src={CamerasApi.url(picture.url)} alt={alt} loading="lazy" onError={() => setBroken(true)} />
        )}
      </span>
      {children}
    </KsPressable>
  );
};
