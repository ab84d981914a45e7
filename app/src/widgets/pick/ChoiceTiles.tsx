import { useId, type CSSProperties, type ReactNode } from "react";
import { Ks } from "@/config/themes";
import { tick } from "@/platform/haptics";
import styles from "./ChoiceTiles.module.css";

interface Tile<Value> {
  value: Value;
  label: string;
  /** A hex colour. A swatch without one stands for "no colour". */
  color?: string;
  face: ReactNode;
}

interface Props<Value> {
  title: string;
  /** Hides the title if a heading already says it. Screen readers still get it. */
  hideTitle?: boolean;
  /** "icons" fill their lines evenly; "swatches" are round and filled with their colour; "small" are many. */
  look: "icons" | "swatches" | "small";
  tiles: readonly Tile<Value>[];
  value: Value;
  onChange: (value: Value) => void;
  disabled?: boolean;
}

const colorsOf = (color: string) =>
  ({ "--color": color, "--ink": Ks.ink(color), "--on": Ks.onColor(color) }) as CSSProperties;

/** Small tiles under a heading, of which one is chosen. */
export function ChoiceTiles<Value extends string | number>(props: Props<Value>) {
  const { title, hideTitle, look, tiles, value, onChange, disabled } = props;
  const name = useId();
  return (
    <fieldset className={styles.group} disabled={disabled} aria-label={hideTitle ? title : undefined}>
      {!hideTitle && <legend className={styles.title}>{title}</legend>}
      <div className={styles.tiles} data-look={look}>
        {tiles.map(({ label, color, face, ...tile }) => (
          <label
            key={tile.value}
            className={styles.tile}
            title={label}
            data-plain={!color || undefined}
            style={colorsOf(color ?? Ks.palette.accent)}
          >
            <input
              type="radio"
              name={name}
              aria-label={label}
              checked={tile.value === value}
              onChange={() => {
                tick();
                onChange(tile.value);
              }}
            />
            {face}
          </label>
        ))}
      </div>
    </fieldset>
  );
}
