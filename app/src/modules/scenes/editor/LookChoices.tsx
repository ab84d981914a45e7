/*
 * Offers the two parts of a scene's look, its icon and its colour, as tiles to pick from. Neither
 * choice holds state: the chosen name comes in as the value and a pick goes out through the
 * callback. The order and the names of the tiles come from the scene looks, their labels from the
 * scene wording.
 */
import { createElement } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { S } from "@/generated/S";
import { ChoiceTiles } from "@/widgets/pick/ChoiceTiles";
import { sceneAccent, sceneColors, sceneIcon, sceneIcons } from "../sceneLooks";
import { sceneColorName, sceneIconName } from "../sceneWording";

interface Props {
  value: string;
  onChange: (value: string) => void;
}

/**
 * The accent is taken out of the props before they are passed on, as it only tints the icon tiles.
 */
export const IconChoice = ({ accent, ...choice }: Props & { accent: string }) => (
  <ChoiceTiles
    {...choice}
    title={S.scIcon}
    look="icons"
    tiles={sceneIcons.map((icon) => ({
      value: icon,
      label: sceneIconName(icon),
      color: accent,
      face: createElement(sceneIcon(icon), { "aria-hidden": true }),
    }))}
  />
);

export const ColorChoice = (choice: Props) => (
  <ChoiceTiles
    {...choice}
    title={S.scColour}
    look="swatches"
    tiles={sceneColors.map((color) => ({
      value: color,
      label: sceneColorName(color),
      color: sceneAccent(color),
      face: <CheckIcon />,
    }))}
  />
);
