/*
 * Offers numbers as small `ChoiceTiles`, or a note instead if `count` is 0. `Array.from` counts
 * from 0, hence `at + 1`: a `count` of 3 gives the tiles 1, 2 and 3.
 */
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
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
export const NumberTiles = ({ count, ...choice }: Props) =>
  count === 0 ? (
    <KsNote text={S.dhkNoChannels} />
  ) : (
    <ChoiceTiles {...choice} look="small" tiles={Array.from({ length: count }, (_, at) => tileOf(at + 1))} />
  );
