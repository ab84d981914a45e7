import type { ComponentProps } from "react";
import { S } from "@/generated/S";
import { NumberTiles } from "@/widgets/pick/NumberTiles";
import { useOutputNames } from "./useOutputNames";

interface Props extends Omit<ComponentProps<typeof NumberTiles>, "title"> {
  deviceId: string | undefined;
  kind: string;
}

/** @public For the channel that a command is meant for. An output is told by its name, too. */
export const ChannelTiles = ({ deviceId, kind, ...tiles }: Props) => {
  const nameOf = useOutputNames(deviceId);
  const title = kind === "flag" ? S.aeKindFlag : S.aeKindOutput;
  const name = kind === "output" && nameOf(tiles.value);
  return <NumberTiles {...tiles} title={name ? `${title} · ${name}` : title} />;
};
