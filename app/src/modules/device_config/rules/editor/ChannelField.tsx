import { KsPickField, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { clamp } from "@/utils/round";
import { pickOne } from "@/widgets/pick/PickSheet";
import type { Channels } from "../kinds/ItemKind";
import { channelCount, channelLabel, type Sources } from "../sources";

interface Props {
  channels: Channels;
  sources: Sources;
  index: number;
  onChange: (index: number) => void;
}

/** More than these are picked in a sheet, where they can be searched. */
const mostInMenu = 16;

/** A channel that the device no longer has shows the nearest, and stays as it is until one is picked. */
export const ChannelField = memo(function ChannelField({ channels, sources, index, onChange }: Props) {
  const count = channelCount(sources, channels);
  const shown = clamp(index, 0, count - 1);
  const labelOf = (channel: number) => channelLabel(sources, channels, channel);
  const all = () => Array.from({ length: count }, (_, value) => ({ value, label: labelOf(value) }));
  if (count <= mostInMenu)
    return <KsSelect label={S.difChannel} options={all()} value={shown} onChange={onChange} />;

  const pick = async () => {
    const choices = all().map(({ value, label }) => ({ id: String(value), name: label }));
    const picked = await pickOne({ title: S.difChannel, choices, chosen: String(shown) });
    if (picked) onChange(Number(picked.id));
  };
  return <KsPickField label={S.difChannel} value={labelOf(shown)} onOpen={() => void pick()} />;
});
