/*
 * Shows one picture full screen and zoomable, captioned with its time, a mark if it belongs to an
 * alarm, and its description.
 */
import { KsFullScreen, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { ZoomablePicture } from "@/widgets/zoom/showPicture";
import { CamerasApi, type CamPicture } from "../CamerasApi";
import styles from "./pictures.module.css";

interface Props {
  layer: LayerHandle<never>;
  picture: CamPicture;
  title: string;
}

/**
 * Without a description the title becomes the alt text, but the caption doesn't repeat it, since
 * the title is already passed to the screen.
 */
export const PictureView = ({ layer, picture: { url, at, alarmId, description }, title }: Props) => (
  <KsFullScreen stage layer={layer} title={title}>
    <figure className={styles.view}>
      <ZoomablePicture src={CamerasApi.url(url)} alt={description ?? title} />
      <figcaption>
        <time>{dateText(at, "weekdayDate", "seconds24")}</time>
        {alarmId && <span className={styles.alarm}>{S.camFromAlarm}</span>}
        {description && <p>{description}</p>}
      </figcaption>
    </figure>
  </KsFullScreen>
);
