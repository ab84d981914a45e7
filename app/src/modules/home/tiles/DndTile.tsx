/*
 * Switches do-not-disturb and shows whether it is silencing right now, which isn't the same as
 * being enabled. The tile and its switch share one action, which flips `enabled` in the
 * configuration.
 */
import { useStore } from "zustand";
import LoudIcon from "~icons/material-symbols/do-not-disturb-off-rounded";
import QuietIcon from "~icons/material-symbols/do-not-disturb-on-rounded";
import { Ks, KsSwitch } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { isQuiet } from "@/utils/services/dnd/DndConfig";
import { useMinute } from "../useClock";
import { Line, Name, Tile, Top } from "./Tile";

export const DndTile = () => {
  const { dnd } = useServices();
  const config = useStore(dnd.config);
  // Set only while it is quiet at this minute, and so also the test for icon and text. Enabled
  // outside its quiet time, the tile has the switch on, the loud icon and the scheduled text.
  const color = isQuiet(config, useMinute()) ? Ks.palette.violet : undefined;
  const turn = () => void dnd.update({ enabled: !config.enabled });
  return (
    <Tile label={S.whDnd} tint={color} onTap={turn}>
      <Top icon={color ? QuietIcon : LoudIcon} color={color ?? "var(--ks-text-lo)"}>
        <KsSwitch
          semanticLabel={S.whDnd}
          activeTrackColor={Ks.palette.violet}
          value={config.enabled}
          onChanged={turn}
        />
      </Top>
      <Name whole>{S.whDnd}</Name>
      <Line color={color}>{color ? S.whSilencing : config.enabled ? S.whOnScheduled : S.whOff}</Line>
    </Tile>
  );
};
