/*
 * Draws a group of radio inputs as tiles, generic over text and number values. The caller holds
 * the chosen value: a tile is checked if its value equals that one, and a pick gives a haptic tick
 * and goes to the callback. Colours reach the stylesheet as custom properties on each tile.
 */
import { useId, type CSSProperties, type ReactNode } from "react";
import { Ks } from "@/config/themes";
import { tick } from "@/platform/haptics";
import styles from "./Tiles.module.css";

interface Tile<Value> {
  /**
   * Has to be unique among the tiles, as it is also their React key.
   */
  value: Value;
  label: string;
  /** A hex colour. */
  color: string;
  /**
   * Drawn beside the input; the label is given to the input as its accessible name.
   */
  face: ReactNode;
}

interface Props<Value> {
  title: string;
  /** "icons" fill their lines evenly; "swatches" are round and filled with their colour. */
  look: "icons" | "swatches" | "numbers";
  tiles: readonly Tile<Value>[];
  value: Value;
  onChange: (value: Value) => void;
}

/** Small tiles under a heading, of which one is chosen. */
export function Tiles<Value extends string | number>({ title, look, tiles, value, onChange }: Props<Value>) {
  // Radios with the same name exclude each other, so each group on a page needs a name of its own.
  const name = useId();
  return (
    <fieldset className={styles.group}>
      <legend className={styles.title}>{title}</legend>
      <div className={styles.tiles} data-look={look}>
        {tiles.map(({ label, color, face, ...tile }) => (
          <label
            key={tile.value}
            className={styles.tile}
            title={label}
            style={{ "--color": color, "--ink": Ks.ink(color), "--on": Ks.onColor(color) } as CSSProperties}
          >
            <input
              type="radio"
              name={name}
              aria-label={label}
              checked={tile.value === value}
              onChange={() => {
                // Runs only when the choice moves, since a radio that is already checked fires no
                // change.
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
