/*
 * Shows a plan image with pins over it, and a card for the selected pin. The image's load event
 * supplies the ratio that shapes the plan, and its error event swaps the image for a notice with a
 * retry. Selection is held here as a pin's id: pins toggle it, and the button laid beside them
 * clears it.
 */
import { useMemo, useState, type CSSProperties } from "react";
import PlanIcon from "~icons/material-symbols/map-outline-rounded";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { RetryOnWall } from "@/widgets/RetryOnWall";
import { AppSurface } from "../frame/AppTile";
import type { TileProps } from "../TileProps";
import styles from "./AppFloorPlanTile.module.css";
import { readPins } from "./Pin";
import { PlanPin } from "./PlanPin";
import { PlanPinCard } from "./PlanPinCard";

/** An SVG in a data URL may have "#" in its colours, where the engine would end the address. */
const addressOf = (source: string) => (source.startsWith("data:") ? source.replaceAll("#", "%23") : source);

/** A plan with pins on it. A drawing is shown as a picture only, so nothing in it can run. */
export const AppFloorPlanTile = ({ widget: { opts }, live, nav }: TileProps) => {
  // Where a portrait picture is given it is used on every screen, and the pins are told so,
  // because they then read their other coordinates.
  const portrait = read.text(opts["imageMobile"]);
  const source = portrait ?? read.text(opts["image"]);
  const address = useMemo(() => source && addressOf(source), [source]);
  // Read again only when the options change, not at each new selection or load event.
  const pins = useMemo(() => readPins(opts["pins"]), [opts]);
  // Holds the outcome of the last load. Setting it to undefined after a failure mounts the image
  // again, which is how both ways of retrying work.
  const [loaded, setLoaded] = useState<{ address: string; ratio?: number; failed?: true }>();
  const [selected, select] = useState<number>();

  // An outcome counts only for the address it came from. After a change of picture, the old ratio
  // or failure is ignored at once, without an effect to reset it.
  const { ratio, failed } = (loaded?.address === address && loaded) || {};
  const covers = opts["fit"] === "cover";
  // A picture of 1200 by 800 gives 1.5. One that reports no size gives 0 / 0, which is NaN, and is
  // not fitted; neither is a covering one.
  const isFitted = !covers && Number.isFinite(ratio);
  // Taken from the same array that is drawn below, so comparing a pin with it by identity is
  // enough.
  const chosen = pins.find(({ id }) => id === selected);

  return (
    <AppSurface className={styles.tile}>
      <div
        className={styles.plan}
        data-fitted={isFitted || undefined}
        style={{ "--ratio": ratio } as CSSProperties}
      >
        {address && !failed ? (
          <img
            src={address}
            alt=""
            referrerPolicy="no-referrer"
            draggable={false}
            style={{ objectFit: covers ? "cover" : "contain" }}
            onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
              setLoaded({ address, ratio: naturalWidth / naturalHeight })
            }
            onError={() => setLoaded({ address, failed: true })}
          />
        ) : (
          <div className={styles.missing}>
            <PlanIcon />
            {failed ? S.cmLoadFailed : S.avNoImage}
            {failed && (
              <>
                <KsButton look="text" onClick={() => setLoaded(undefined)}>
                  {S.tryAgain}
                </KsButton>
                <RetryOnWall onRetry={() => setLoaded(undefined)} />
              </>
            )}
          </div>
        )}
        {chosen && (
          <button
            type="button"
            className={styles.beside}
            aria-label={S.close}
            onClick={() => select(undefined)}
          />
        )}
        {pins.map((pin) => (
          <PlanPin
            key={pin.id}
            {...{ pin, live, nav }}
            isPortrait={portrait !== undefined}
            isSelected={pin === chosen}
            onPreview={() => select(pin === chosen ? undefined : pin.id)}
          />
        ))}
      </div>
      {chosen && <PlanPinCard key={selected} pin={chosen} live={live} nav={nav} />}
    </AppSurface>
  );
};
