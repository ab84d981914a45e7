import type { MouseEvent } from "react";
import { showSnack } from "@/config/themes";
import { S } from "@/generated/S";
import type { TileSetting } from "./TileProps";

/** Spread on what holds controls: a tap on one that doesn't work yet says why. */
export const sayLoading = (control: TileSetting["control"]) =>
  control === "soon" && {
    onClick: ({ target }: MouseEvent) =>
      (target as Element).closest("[aria-disabled=true]") && showSnack(S.alLoading),
  };
