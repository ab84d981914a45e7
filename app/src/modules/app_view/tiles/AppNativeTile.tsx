import { useEffect, useState, type ComponentType } from "react";
import { memo } from "@/utils/locale/memo";
import { appSumsUp } from "../kinds/kindGroups";
import { TellsSilenceOf } from "../live/useReading";
import { AppTile } from "./frame/AppTile";
import { TileBoundary } from "./TileBoundary";
import type { TileProps } from "./TileProps";
import { tileOf, type LoadTile } from "./tileTable";

const loaded = new Map<LoadTile, { Tile: ComponentType<TileProps> }>();

// Not `lazy`: that holds its fallback for a third of a second, and never tries a failed download again.
const LoadedTile = (props: TileProps) => {
  const load = tileOf(props.widget.type);
  const [outcome, setOutcome] = useState<{ error?: unknown }>();
  const known = loaded.get(load);
  useEffect(() => {
    if (known) return;
    load()
      .then((Tile) => loaded.set(load, { Tile }))
      .then(
        () => setOutcome({}),
        (error: unknown) => setOutcome({ error }),
      );
  }, [load, known]);
  if (outcome?.error !== undefined) throw outcome.error;
  return known ? <known.Tile {...props} /> : <AppTile data-tile-coming />;
};

/**
 * The tile of a widget's kind, without what the page puts around it. A crash shows in this tile and affects no other.
 */
export const AppNativeTile = memo((props: TileProps) => (
  <TileBoundary widget={props.widget}>
    <TellsSilenceOf value={appSumsUp(props.widget) ? "" : (props.widget.bind.deviceId ?? "")}>
      <LoadedTile {...props} />
    </TellsSilenceOf>
  </TileBoundary>
));
