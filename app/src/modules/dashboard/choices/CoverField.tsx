/*
 * Lets people choose a dashboard's cover: a preset icon with a colour, a photo from the gallery,
 * or the address of a picture. The parent owns the value; every way of choosing goes through
 * `choose`, which reports a complete new cover to `onChange`. Only the message about a failed
 * photo is kept here.
 */
import { useState, type CSSProperties } from "react";
import GalleryIcon from "~icons/material-symbols/photo-library-outline-rounded";
import ResetIcon from "~icons/material-symbols/restart-alt-rounded";
import { KsButton, KsFormProblem, KsLine, KsTextField } from "@/config/themes";
import { S } from "@/generated/S";
import { toDataUrl } from "@/platform/files/base64";
import { pickPicture } from "@/platform/files/pickPicture";
import type { ListedDashboard } from "../ListedDashboard";
import { coverColors, coverIcons, type CoverIcon } from "./coverPresets";
import { isWebPicture, type CoverChoice } from "./customCover";
import { DashboardCover } from "./DashboardCover";
import styles from "./fields.module.css";

interface Props {
  dashboard: ListedDashboard;
  /** The saved picture. It isn't checked again, so that an odd address doesn't keep people from changing the name. */
  stored: string | undefined;
  /**
   * The cover as edited so far, which may differ from `stored`.
   */
  value: CoverChoice;
  onChange: (cover: CoverChoice) => void;
}

/** The longest data URL: every change of the user settings sends all covers. */
const mostCharacters = 200_000;
/**
 * The base of each choice and, by itself, the default cover.
 */
const none: CoverChoice = { icon: undefined, color: undefined, image: undefined };

const isPhoto = (image = "") => image.startsWith("data:image/");

/**
 * No image is fine. Otherwise it must pass `isWebPicture`, or be a photo of at most 200,000
 * characters. Base64 takes four characters for three bytes, so that is about 150 kB of picture.
 */
const isWrongAddress = (image: string | undefined) =>
  image !== undefined && !isWebPicture(image) && !(isPhoto(image) && image.length <= mostCharacters);

/**
 * The record type demands a name for each preset, so a new icon without one doesn't compile. The
 * texts are read at each call, not once when the module loads.
 */
const iconNames = (): Record<CoverIcon, string> => ({
  chart: S.desIconChart,
  home: S.scIcHome,
  building: S.desIconBuilding,
  factory: S.desIconFactory,
  energy: S.desIconEnergy,
  water: S.desIconWater,
  climate: S.desIconClimate,
  light: S.desIconLight,
  plants: S.desIconPlants,
  security: S.desIconSecurity,
  camera: S.whCamera,
  vehicle: S.desIconVehicle,
});

const colorNames = (): Record<keyof typeof coverColors, string> => ({
  blue: S.scColBlue,
  teal: S.scColTeal,
  green: S.scColGreen,
  amber: S.scColAmber,
  red: S.scColRed,
  indigo: S.scColIndigo,
});

/**
 * `Object.entries` types its keys as plain strings. The cast keeps the exact names, which the name
 * tables and `choose` need.
 */
const entries = Object.entries as <Key extends string, Value>(table: Record<Key, Value>) => [Key, Value][];

export const CoverField = ({ dashboard, stored, value, onChange }: Props) => {
  const { icon, color = coverColors.blue, image } = value;
  const [problem, setProblem] = useState<string>();
  // Starts from `none`, so an icon and an image never remain together: choosing a photo clears
  // icon and colour, and `choose({})` clears everything. It also removes an old photo message.
  const choose = (cover: Partial<CoverChoice>) => {
    setProblem(undefined);
    onChange({ ...none, ...cover });
  };

  // The picture itself is stored: a file would be missing on every other phone.
  const fromGallery = async () => {
    // Without a picked picture nothing changes. One that is still too long after scaling only sets
    // the message, and the previous cover stays.
    const picture = await pickPicture({ longestSide: 640, quality: 0.8 });
    const photo = picture && (await toDataUrl(picture));
    if (photo && photo.length > mostCharacters) setProblem(S.dshCoverTooBig);
    else if (photo) choose({ image: photo });
  };

  // A colour needs an icon, so tapping one without an icon also chooses "chart", and no colour
  // shows as pressed until then. A photo leaves the address field empty instead of filling it with
  // its data URL; typing there replaces the photo, and clearing a typed address returns to the
  // default cover.
  return (
    <fieldset className={styles.field} style={{ "--color": color } as CSSProperties}>
      <legend>{S.desImage}</legend>
      <KsLine gap={4}>
        <div className={styles.preview}>
          <DashboardCover dashboard={dashboard} choice={value} />
        </div>
        <div className={styles.ways}>
          <KsButton
            look="text"
            icon={GalleryIcon}
            onClick={() => void fromGallery().catch(() => setProblem(S.desNoPicture))}
          >
            {isPhoto(image) ? S.desPhotoChosen : S.desPickGallery}
          </KsButton>
          <KsButton look="text" icon={ResetIcon} disabled={!icon && !image} onClick={() => choose({})}>
            {S.desDefault}
          </KsButton>
        </div>
      </KsLine>
      <KsFormProblem text={problem} />
      <fieldset className={styles.presets} aria-label={S.desPresetIcons}>
        {entries(coverIcons).map(([name, Icon]) => (
          <button
            key={name}
            type="button"
            className={styles.icon}
            aria-label={iconNames()[name]}
            aria-pressed={name === icon}
            onClick={() => choose({ icon: name, color })}
          >
            <Icon />
          </button>
        ))}
      </fieldset>
      <fieldset className={styles.presets} aria-label={S.scColour}>
        {entries(coverColors).map(([name, shade]) => (
          <button
            key={name}
            type="button"
            className={styles.color}
            style={{ color: shade }}
            aria-label={colorNames()[name]}
            aria-pressed={icon !== undefined && shade === color}
            onClick={() => choose({ icon: icon ?? "chart", color: shade })}
          />
        ))}
      </fieldset>
      <KsTextField
        label={S.desImageAddress}
        helper={S.desImageHint}
        inputMode="url"
        autoComplete="off"
        problem={image !== stored && isWrongAddress(image) ? S.desImageHttps : undefined}
        value={isPhoto(image) ? "" : (image ?? "")}
        onChange={(address) => choose({ image: address.trim() || undefined })}
      />
    </fieldset>
  );
};
