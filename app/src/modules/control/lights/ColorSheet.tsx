import { useStore } from "zustand";
import SleepIcon from "~icons/material-symbols/bedtime-outline-rounded";
import { KsChoiceChips, KsSheet, KsSwitch, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { LightColorWheel } from "@/widgets/LightColorWheel";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import type { Board } from "../board/Board";
import { Bulb, white } from "./Bulb";
import { Effects } from "./Effects";
import { switched, type LightState, type Named } from "./LightApi";
import styles from "./lights.module.css";
import { Presets } from "./Presets";
import { LevelSlider, SheetPart, Swatches } from "./sheetParts";

/** What follows a finger is sent once that has rested for so many milliseconds. */
const pause = 110;

const sleepMinutes = [0, 15, 30, 60];

export const ColorSheet = ({ layer, board, light }: { layer: LayerHandle; board: Board; light: Named }) => {
  const { id, name } = light;
  const control = board.light(id);
  const { shown, reading } = useStore(control.view);
  const slide = (change: Partial<LightState>) => control.setAfter(pause, { on: true, ...change });
  const pick = (change: Partial<LightState>) => control.set({ on: true, ...change });
  // Only the light knows what a preset has changed.
  const pickPreset = (ps: number) => void pick({ ps }).then(() => board.readLight(id));

  return (
    <KsSheet
      {...modalOf(layer)}
      title={
        <span className={styles.title}>
          <Bulb state={shown} />
          <bdi>{name}</bdi>
        </span>
      }
      trailing={
        <KsSwitch
          value={shown.on ?? false}
          semanticLabel={name}
          onChanged={(on) => void control.set(switched(on, shown))}
        />
      }
    >
      <div className={styles.parts}>
        {reading === "failed" && (
          <LoadFailed small message={S.dvCantReach(name)} onRetry={() => board.readLight(id)} />
        )}
        <div className={styles.colors}>
          <LightColorWheel
            {...(shown.color ?? white)}
            size={240}
            onChanged={(hue, saturation) => slide({ color: { hue, saturation } })}
          />
          <Swatches chosen={shown.color} onPick={(color) => slide({ color })} />
        </div>
        <div>
          <LevelSlider
            label={S.ctBrightness}
            level={shown.bri}
            track="#5c4512, #ffb020"
            onChange={(bri) => slide({ bri })}
          />
          <LevelSlider
            label={S.ctWarmCool}
            level={shown.cct}
            track="#ffb35c, #f1e9dc, #7cc4ff"
            onChange={(cct) => slide({ cct })}
          />
        </div>
        <Effects
          link={board.link}
          light={light}
          state={shown}
          onPick={(change) => void pick(change)}
          onSlide={slide}
        />
        <Presets link={board.link} light={light} onPick={pickPreset} />
        <SheetPart icon={SleepIcon} title={S.ctSleepTimer}>
          <KsChoiceChips<number>
            wrap
            label={S.ctSleepTimer}
            options={sleepMinutes.map((value) => ({
              value,
              label: value ? S.ctMinutes(value) : S.ctSleepOff,
            }))}
            value={shown.nl}
            onChange={(nl) => void control.set({ nl })}
          />
        </SheetPart>
      </div>
    </KsSheet>
  );
};
