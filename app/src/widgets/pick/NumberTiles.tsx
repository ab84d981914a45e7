import { Ks } from "@/config/themes";
import { ChoiceTiles } from "./ChoiceTiles";

interface Props {
  title: string;
  count: number;
  value: number;
  disabled?: boolean;
  onChange: (value: number) => void;
}

const tileOf = (number: number) => ({
  value: number,
  label: String(number),
  color: Ks.palette.accent,
  face: number,
});

/** One of the numbers from 1 to `count`, such as an output. */
export const NumberTiles = ({ count, ...choice }: Props) => (
  <ChoiceTiles {...choice} look="small" tiles={Array.from({ length: count }, (_, at) => tileOf(at + 1))} />
);
