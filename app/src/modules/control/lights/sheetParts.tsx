/*
 * Building blocks for a light's sheet: a titled section, a percent slider and a set of colour
 * buttons. They hold no state of their own: the present value comes in as a prop and a change goes
 * out through a callback.
 */
import type { CSSProperties, ReactNode } from "react";
import { KsSlider, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { cssColorOf, levelOf, percentOf, type LightColor } from "@/utils/lightColor";
import styles from "./lights.module.css";

interface PartProps {
  icon: Icon;
  title: string;
  trailing?: ReactNode;
  children: ReactNode;
}

export const SheetPart = ({ icon: Icon, title, trailing, children }: PartProps) => (
  <div className={styles.part}>
    <h3>
      <Icon />
      {title}
      {trailing}
    </h3>
    {children}
  </div>
);

interface SliderProps {
  label: string;
  /** From 0 to 255; people set it in percent. */
  level: number | undefined;
  track?: string;
  onChange: (level: number) => void;
}

/**
 * Converts both ways, as the light works in levels and the slider in percent. An unknown level
 * stays undefined and isn't turned into 0, which would read as a real setting.
 */
export const LevelSlider = ({ level, onChange, ...look }: SliderProps) => (
  <KsSlider
    {...look}
    value={level === undefined ? undefined : percentOf(level)}
    format={(percent) => `${percent}%`}
    onChange={(percent) => onChange(levelOf(percent))}
  />
);

/**
 * A function and not a constant, so the names are taken from S at each render and not once when
 * the module loads.
 */
const swatches = (): [name: string, color: LightColor][] => [
  [S.scColRed, { hue: 0, saturation: 1 }],
  [S.ctColOrange, { hue: 25, saturation: 1 }],
  [S.ctColYellow, { hue: 55, saturation: 1 }],
  [S.scColGreen, { hue: 120, saturation: 1 }],
  [S.scColTeal, { hue: 175, saturation: 1 }],
  [S.scColBlue, { hue: 215, saturation: 1 }],
  [S.scColIndigo, { hue: 265, saturation: 1 }],
  [S.ctColPink, { hue: 320, saturation: 1 }],
  [S.wlWhite, { hue: 0, saturation: 0 }],
];

export const Swatches = ({
  chosen,
  onPick,
}: {
  /**
   * Compared by CSS text, because two colour objects with equal fields are still different to ===.
   * Undefined leaves every button unpressed.
   */
  chosen: LightColor | undefined;
  onPick: (color: LightColor) => void;
}) => (
  <div className={styles.swatches}>
    {swatches().map(([name, color]) => (
      <button
        key={name}
        type="button"
        aria-label={name}
        aria-pressed={chosen !== undefined && cssColorOf(chosen) === cssColorOf(color)}
        style={{ "--light": cssColorOf(color) } as CSSProperties}
        onClick={() => onPick(color)}
      />
    ))}
  </div>
);
