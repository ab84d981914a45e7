/*
 * Draws the sections of a light's sheet from the last reading and turns input into commands.
 * Nothing here holds state: a slider, chip or picker sends a partial state through `commands.set`,
 * `useWled` shows it at once and reloads, and the new value comes back through `light`. Without
 * `commands` the setters are undefined, which disables the sliders and pickers.
 */
import type { ComponentProps, ReactNode } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import EffectIcon from "~icons/material-symbols/auto-awesome-outline-rounded";
import PaletteIcon from "~icons/material-symbols/palette-outline";
import { KsButton, KsChip, KsChoiceChips, KsLine, KsSlider, KsSwitchTile, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { percentOf } from "@/utils/lightColor";
import { pickOne } from "@/widgets/pick/PickSheet";
import sheet from "../home/sheets.module.css";
import { presetName, type WledCommands } from "./useWled";
import styles from "./wled.module.css";
import {
  freePreset,
  offered,
  wledNightlight,
  wledSeg,
  type WledFull,
  type WledNightlight,
  type WledSegment,
} from "./WledFull";

export interface OfLight {
  light: WledFull;
  /** Undefined where the light can only be viewed. */
  commands: WledCommands | undefined;
}

export const Part = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={sheet.part}>
    <h3>{title}</h3>
    {children}
  </div>
);

/** The light counts to 255, shown as percent. Read-only without `onCommit`. */
export const Level = (props: ComponentProps<typeof KsSlider>) => (
  <KsSlider max={255} format={(level) => `${percentOf(level)}%`} disabled={!props.onCommit} {...props} />
);

export const Effects = ({ light, segment, commands }: OfLight & { segment: WledSegment }) => {
  // Makes the handler for one field of this segment, under the light's own key: `setter("sx")`
  // called with 128 on segment 2 sends `wledSeg(2, { sx: 128 })`. It is undefined without
  // `commands`, and `Level` then turns read-only.
  const setter = (key: string) =>
    commands && ((value: number) => commands.set(wledSeg(segment.id, { [key]: value })));
  // `current` is a position in `names`, and the light knows effects and palettes by that number,
  // so `names` must keep the light's order.
  const picker = (key: string, title: string, icon: Icon, names: readonly string[], current: number) => {
    const pick = async () => {
      const picked = await pickOne({
        title,
        choices: offered(names),
        chosen: String(current),
        searchLabel: S.wlSearchEffects,
      });
      // `picked` is an object, so the entry with id "0" passes this check too. Ids are text in the
      // picker and numbers for the light.
      if (picked) setter(key)?.(Number(picked.id));
    };
    // A number without a name in the list is shown as it is. An empty list disables the button,
    // because there is nothing to pick from.
    return (
      <KsButton
        look="outlined"
        icon={icon}
        title={title}
        disabled={!commands || names.length === 0}
        onClick={() => void pick()}
      >
        <bdi>{names[current] ?? current}</bdi>
      </KsButton>
    );
  };
  // The key builds the sliders anew for another segment, so no inner state carries over from the
  // last one.
  return (
    <Part key={segment.id} title={S.wlEffects}>
      <div className={styles.pickers}>
        {picker("fx", S.wlEffects, EffectIcon, light.effects, segment.effect)}
        {picker("pal", S.wlPalettes, PaletteIcon, light.palettes, segment.palette)}
      </div>
      <Level label={S.wlSpeed} value={segment.speed} onCommit={setter("sx")} />
      <Level label={S.wlIntensity} value={segment.intensity} onCommit={setter("ix")} />
    </Part>
  );
};

export const Presets = ({ light, commands }: OfLight) => {
  // Undefined when no number is left, which hides the chip for saving. `savePreset` looks for a
  // free number again in a fresh reading, because this one may be out of date.
  const free = freePreset(light);
  return (
    <Part title={S.wlPresets}>
      {light.presets.length === 0 && <p className={sheet.quiet}>{S.wlNoPresets}</p>}
      <KsLine wrap align="stretch">
        {light.presets.map((preset) => {
          // Shared by the long press and the remove button. `deletePreset` asks for confirmation
          // first.
          const remove = commands && (() => void commands.deletePreset(preset));
          return (
            <KsChip
              key={preset.id}
              check={false}
              selected={preset.id === light.activePreset}
              disabled={commands?.isDeleting(preset)}
              onTap={commands && (() => commands.set({ ps: preset.id }))}
              onLongPress={remove}
              onRemove={remove}
              removeLabel={S.wlDeletePreset(presetName(preset))}
            >
              {presetName(preset)}
            </KsChip>
          );
        })}
        {commands && free !== undefined && (
          <KsChip icon={AddIcon} onTap={() => void commands.savePreset()}>
            {S.wlSavePreset}
          </KsChip>
        )}
      </KsLine>
    </Part>
  );
};

export const Nightlight = ({ light, commands }: OfLight) => {
  const { on, duration, mode, targetBrightness } = light.nightlight;
  // Passes on the whole nightlight with one field replaced: changing the duration from 60 to 30
  // repeats `on`, `mode` and `targetBrightness` as last read.
  const setter = <Field extends keyof WledNightlight>(field: Field) =>
    commands &&
    ((value: WledNightlight[Field]) => commands.set(wledNightlight({ ...light.nightlight, [field]: value })));
  // The position is the mode number that is sent, from 0 for instant to 3 for sunrise, so the
  // order must stay.
  const modes = [S.wlNlInstant, S.wlNlFade, S.wlNlColor, S.wlNlSunrise];
  // `Level` spreads its props last, so the minutes replace the percent format with plain numbers,
  // while the maximum stays 255.
  return (
    <div className={sheet.part}>
      <KsSwitchTile
        title={<strong>{S.wlNightlight}</strong>}
        subtitle={S.wlNightlightHint(percentOf(targetBrightness), duration)}
        contentPadding={0}
        value={on}
        onChanged={setter("on")}
      />
      <Level label={S.wlMinutes} min={1} format={String} value={duration} onCommit={setter("duration")} />
      <Level label={S.wlNlTarget} value={targetBrightness} onCommit={setter("targetBrightness")} />
      <p className={sheet.quiet}>{S.wlNightlightMode}</p>
      <KsChoiceChips<number>
        wrap
        label={S.wlNightlightMode}
        options={modes.map((label, value) => ({ value, label, disabled: !commands }))}
        value={mode}
        onChange={(next) => setter("mode")?.(next)}
      />
    </div>
  );
};
