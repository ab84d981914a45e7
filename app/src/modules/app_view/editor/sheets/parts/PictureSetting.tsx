/*
 * Previews a picture and offers to choose or remove it. A chosen file is scaled down, turned into
 * a data URL and passed to onChange as a string; removing passes undefined.
 */
import PictureIcon from "~icons/material-symbols/image-outline-rounded";
import { KsButton, KsButtons, showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import { toDataUrl } from "@/platform/files/base64";
import { pickPicture } from "@/platform/files/pickPicture";
import styles from "./parts.module.css";

interface Props {
  /**
   * A text that doesn't start with "data:image/" gets no preview, but as long as it isn't empty it
   * can be removed.
   */
  picture: string | undefined;
  /** Pixels that a chosen picture is scaled down to: it is stored inside the design. */
  longestSide: number;
  isWhole?: boolean;
  onChange: (picture: string | undefined) => void;
}

export const PictureSetting = ({ picture, longestSide, isWhole = false, onChange }: Props) => {
  const choose = async () => {
    // Covers picking, converting and onChange alike, so a failure in any of them ends in the
    // message and the click handler can drop the promise.
    try {
      const chosen = await pickPicture({ longestSide, keepPng: true });
      // Without a chosen picture nothing is reported, and the present one stays.
      if (chosen) onChange(await toDataUrl(chosen));
    } catch {
      showSnack(S.edPictureBad);
    }
  };
  return (
    <>
      {picture?.startsWith("data:image/") && (
        <img className={styles.picture} src={picture} alt="" data-whole={isWhole || undefined} />
      )}
      <KsButtons>
        <KsButton look="outlined" icon={PictureIcon} onClick={() => void choose()}>
          {S.edPickPicture}
        </KsButton>
        {picture && (
          <KsButton look="text" onClick={() => onChange(undefined)}>
            {S.edRemovePicture}
          </KsButton>
        )}
      </KsButtons>
    </>
  );
};
