import { useId, type CSSProperties, type ReactNode } from "react";
import { KsIconChip, type Icon } from "../surfaces/KsIconChip";
import { TileRow, type TileParts } from "../surfaces/TileRow";
import tile from "../surfaces/tile.module.css";
import { KsSwitch, type SwitchProps } from "./KsSwitch";

interface Props extends SwitchProps, Omit<TileParts, "leading"> {
  /** At the start of the row. */
  secondary?: ReactNode;
  /** In place of `secondary`: the icon of a KsRow, and its colour. */
  icon?: Icon | undefined;
  tint?: string | undefined;
  /** Side padding in pixels. */
  contentPadding?: number | undefined;
}

/** A switch with its text: a tap anywhere on the row turns it. */
export const KsSwitchTile = ({
  title,
  subtitle,
  secondary,
  icon,
  tint,
  dense,
  contentPadding = 16,
  ...switching
}: Props) => {
  const id = useId();
  return (
    <label
      htmlFor={`${id}switch`}
      className={tile.tile}
      data-disabled={!switching.onChanged || undefined}
      style={{ "--tile-side": `${contentPadding}px` } as CSSProperties}
    >
      <TileRow
        {...{ title, subtitle, dense }}
        leading={icon ? <KsIconChip icon={icon} color={tint} size={36} /> : secondary}
        titleId={`${id}title`}
        subtitleId={`${id}subtitle`}
        trailing={
          <KsSwitch
            {...switching}
            id={`${id}switch`}
            labelledBy={`${id}title`}
            describedBy={subtitle ? `${id}subtitle` : undefined}
          />
        }
      />
    </label>
  );
};
