/*
 * Shows the colour controls of one segment of a light: a wheel, quick colours and, where the light
 * has them, sliders for white and colour temperature. Wheel and quick colours share one timer, so
 * a newer choice replaces one that is still waiting. Until the colour is sent, the wheel shows the
 * held choice; after that it follows the segment again. Without `commands` nothing can be changed.
 */
import { useEffect, useRef, useState } from "react";
import { S } from "@/generated/S";
import { lightColorOf, rgbOf, type LightColor, type Rgb } from "@/utils/lightColor";
import { LightColorWheel } from "@/widgets/LightColorWheel";
import sheet from "../home/sheets.module.css";
import styles from "./wled.module.css";
import { hexOf, rgbFrom, white, wledColor, wledSeg, type WledSegment } from "./WledFull";
import { Level, Part, type OfLight } from "./wledParts";

/** Milliseconds without a movement on the wheel before its colour is sent. */
const pause = 220;

/**
 * Each number is split into its three bytes: 0xff8a00 gives 255, 138 and 0.
 */
const quickColors = [
  0xff2a1a, 0xff8a00, 0xffc46b, 0xffffff, 0x39d353, 0x18c8c8, 0x2f6bff, 0x8a4dff, 0xff4fa8,
].map((color) => rgbFrom([color >> 16, (color >> 8) & 255, color & 255]));

interface Props extends OfLight {
  segment: WledSegment | undefined;
  /** A colour that hasn't been sent when the sheet closes is dropped. */
  isOpen: boolean;
}

export const WledColors = ({ light, segment, commands, isOpen }: Props) => {
  // Without a segment the wheel shows white, and the sliders are left out.
  const id = segment?.id ?? 0;
  const primary = segment?.primary ?? white;
  // The segment's id is kept with the colour, so that a choice held for one segment doesn't appear
  // on the wheel of another.
  const [held, setHeld] = useState<{ id: number; color: LightColor }>();
  const waiting = useRef(0);
  // The cleanup runs when `isOpen` turns false and when the component goes away; without it the
  // timer would still send the colour.
  useEffect(() => (isOpen ? () => clearTimeout(waiting.current) : undefined), [isOpen]);

  // Colour and white level are sent together, so each uses the other's latest value, even before its reply.
  const paint = (rgb: Rgb, level = segment?.white) =>
    commands?.set(wledColor(id, rgb, light.hasWhite ? level : undefined));
  // Every movement restarts the wait: with movements at 0, 100 and 200 ms, one colour is sent, at
  // about 420 ms. A quick colour waits 0 ms but takes the same path, so it also cancels a wheel
  // colour that is still pending.
  const choose = (color: LightColor, rgb: Rgb, after: number) => {
    const send = () => {
      setHeld(undefined);
      // This uses the id from the moment of the choice, so switching the segment meanwhile doesn't
      // redirect the colour.
      paint(rgb);
    };
    setHeld({ id, color });
    clearTimeout(waiting.current);
    waiting.current = window.setTimeout(send, after);
  };

  // The sliders' keys contain the segment's id, so another segment gets fresh sliders instead of
  // ones that keep the old state. Colours are compared as hex text because two equal Rgb objects
  // aren't identical.
  return (
    <Part title={S.wlColor}>
      <div className={styles.colors} inert={!commands}>
        <LightColorWheel
          {...(held?.id === id ? held.color : lightColorOf(primary))}
          size={220}
          onChanged={(hue, saturation) => choose({ hue, saturation }, rgbOf({ hue, saturation }), pause)}
        />
        {commands && (
          <fieldset className={styles.swatches}>
            <legend className={sheet.quiet}>{S.wlQuickColors}</legend>
            {quickColors.map((rgb) => (
              <button
                key={hexOf(rgb)}
                type="button"
                aria-label={hexOf(rgb)}
                aria-pressed={hexOf(rgb) === hexOf(primary)}
                style={{ color: hexOf(rgb) }}
                onClick={() => choose(lightColorOf(rgb), rgb, 0)}
              />
            ))}
          </fieldset>
        )}
      </div>
      {segment && light.hasWhite && (
        <Level
          key={`white ${id}`}
          label={S.wlWhite}
          value={segment.white}
          onCommit={commands && ((level) => paint(primary, level))}
        />
      )}
      {segment && light.hasCct && (
        <Level
          key={`cct ${id}`}
          label={S.wlCct}
          value={segment.cct ?? 127}
          track="#ffb35c, #f1e9dc, #7cc4ff"
          onCommit={commands && ((cct) => commands.set(wledSeg(id, { cct })))}
        />
      )}
    </Part>
  );
};
