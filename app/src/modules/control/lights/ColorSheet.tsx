/*
 * Lets people set everything about one light: power, colour, brightness, warmth, effect, preset
 * and sleep timer. The controls draw from shown and send their changes through the set of
 * useLight, mostly a single field at a time. Nothing is kept in the sheet itself, so the bulb in
 * the title and the controls follow the same state.
 */
import SleepIcon from "~icons/material-symbols/bedtime-outline-rounded";
import { KsChoiceChips, KsSheet, KsStack, KsSwitch, modalOf, type LayerHandle } from "@/config/themes";
import { S } from "@/generated/S";
import { LightColorWheel } from "@/widgets/LightColorWheel";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { Bulb, white } from "./Bulb";
import { Effects } from "./Effects";
import { switched } from "./LightApi";
import styles from "./lights.module.css";
import { Presets } from "./Presets";
import { LevelSlider, SheetPart, Swatches } from "./sheetParts";
import { useLight } from "./useLight";
import type { OfLight } from "./useLightList";

/**
 * These are sent as nl just as they stand, and 0 is the choice that turns the timer off. A value
 * outside the list, such as 45, matches no choice.
 */
const sleepMinutes = [0, 15, 30, 60];

export const ColorSheet = ({ layer, link, light }: OfLight & { layer: LayerHandle }) => {
  const { state, shown, set } = useLight({ link, light });
  // Most changes need no follow-up, so their promise is dropped. A preset waits for it, because a
  // reload that started earlier could still bring the state from before.
  const change = (changed: Parameters<typeof set>[0]) => void set(changed);
  // Only the light knows what a preset has changed.
  const pickPreset = (ps: number) => void set({ ps }).then(state.reload);

  // A failed read puts a note with a retry above the controls and doesn't replace them. Fields of
  // shown may be absent: the wheel then starts from white, while the swatches get undefined, so
  // that white isn't taken for a colour somebody chose.
  return (
    <KsSheet
      {...modalOf(layer)}
      title={
        <span className={styles.title}>
          <Bulb state={shown} />
          <bdi>{light.name}</bdi>
        </span>
      }
      trailing={
        <KsSwitch
          value={shown.on}
          semanticLabel={light.name}
          onChanged={(on) => change(switched(on, shown))}
        />
      }
    >
      <KsStack gap={16}>
        {state.error !== undefined && (
          <LoadFailed small message={whyNotSwitched(state.error, light.name)} onRetry={state.reload} />
        )}
        <div className={styles.colors}>
          <LightColorWheel
            {...(shown.color ?? white)}
            size={240}
            onChanged={(hue, saturation) => change({ color: { hue, saturation } })}
          />
          <Swatches chosen={shown.color} onPick={(color) => change({ color })} />
        </div>
        <div>
          <LevelSlider
            label={S.ctBrightness}
            level={shown.bri}
            track="#5c4512, #ffb020"
            onChange={(bri) => change({ bri })}
          />
          <LevelSlider
            label={S.ctWarmCool}
            level={shown.cct}
            track="#ffb35c, #f1e9dc, #7cc4ff"
            onChange={(cct) => change({ cct })}
          />
        </div>
        <Effects {...{ link, light }} state={shown} onChange={change} />
        <Presets {...{ link, light }} chosen={shown.ps} onPick={pickPreset} />
        <SheetPart icon={SleepIcon} title={S.ctSleepTimer}>
          <KsChoiceChips<number>
            wrap
            label={S.ctSleepTimer}
            options={sleepMinutes.map((value) => ({
              value,
              label: value ? S.ctMinutes(value) : S.ctSleepOff,
            }))}
            value={shown.nl}
            onChange={(nl) => change({ nl })}
          />
        </SheetPart>
      </KsStack>
    </KsSheet>
  );
};
