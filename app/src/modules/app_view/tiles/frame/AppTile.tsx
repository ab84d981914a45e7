import {
  useMemo,
  useState,
  type AriaAttributes,
  type CSSProperties,
  type PointerEvent,
  type ReactNode,
} from "react";
import { Ks } from "@/config/themes";
import styles from "./AppTile.module.css";
import { appLitFill, appOnFill, type AppLight } from "./light";

interface Props extends AriaAttributes {
  /** "#rrggbb" */
  tint?: string;
  light?: AppLight;
  /** Makes the whole tile a button. */
  onTap?: (() => void) | undefined;
  /** With a role it is a button also while it takes no taps. */
  role?: "switch" | "button";
  className?: string | undefined;
  children?: ReactNode;
}

const colorsOf = (tint: string, lightTint: string) =>
  ({
    "--tint": tint,
    "--tint-ink": Ks.ink(tint),
    "--light-tint": lightTint,
    "--light-fill": appLitFill(lightTint),
    "--fill": appLitFill(tint),
    "--on-fill": appOnFill(tint),
  }) as CSSProperties;

const lightFromFinger = ({ currentTarget: tile, clientX, clientY }: PointerEvent<HTMLElement>) => {
  const { left, top } = tile.getBoundingClientRect();
  tile.style.setProperty("--light-from", `${clientX - left}px ${clientY - top}px`);
};

/**
 * The card of every tile: a column, padded by `--tile-padding`. Its content takes its colours from `--tile-text`,
 * `--tile-subtext`, `--tile-well` and `--tile-ink`, which follow the light; `--fill` and `--on-fill` are
 * for a part that is filled with the tint.
 */
export const AppTile = ({
  tint = Ks.palette.accent,
  light = "none",
  onTap,
  className = "",
  ...rest
}: Props) => {
  // The light fades out in its last colour, even if the tile has changed since.
  const [last, setLast] = useState({ light, tint });
  if (light !== "none" && (last.light !== light || last.tint !== tint)) setLast({ light, tint });
  const style = useMemo(() => colorsOf(tint, last.tint), [tint, last.tint]);
  const frame = {
    className: `${styles.tile} ${className}`,
    "data-light": light,
    "data-last-light": last.light,
    style,
    ...rest,
  };
  if (!onTap && !rest.role) return <div {...frame} />;
  // Not `disabled`, which would swallow the long press that opens the details.
  return (
    <button type="button" {...frame} aria-disabled={!onTap} onClick={onTap} onPointerDown={lightFromFinger} />
  );
};

/** The plain card, without light or tap. */
export const AppSurface = (props: Pick<Props, "className" | "children">) => <AppTile {...props} />;
