/*
 * Offers a light's effects and palettes by name, and speed and intensity while an effect is
 * running. Both lists of names are loaded as one, so the pickers appear together or not at all.
 * Choices go up through onChange, and the pickers show what comes back in state.
 */
import EffectIcon from "~icons/material-symbols/animation-rounded";
import { KsFieldRow, KsSelect, KsSkeleton } from "@/config/themes";
import { together } from "@/core/data/Load";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { Loaded } from "@/widgets/page/Loaded";
import { LightApi, type LightState } from "./LightApi";
import { LevelSlider, SheetPart } from "./sheetParts";
import { useLightList, type OfLight } from "./useLightList";

interface Props extends OfLight {
  state: Partial<LightState>;
  onChange: (change: Partial<LightState>) => void;
}

export const Effects = ({ link, light, state, onChange }: Props) => {
  const names = together(
    useLightList({ link, light }, "eff", () => LightApi.names(link, light.id, "eff")),
    useLightList({ link, light }, "pal", () => LightApi.names(link, light.id, "pal")),
  );
  // Effect 0 is a still colour.
  const moves = (state.fx ?? 0) > 0;
  // Nothing is drawn only once both lists have arrived empty and no effect runs. Before that, data
  // is undefined and the part stays, with its skeleton or its error. A running effect keeps it
  // too, for its two sliders. This exit has to come after both useLightList calls, because React
  // needs the same hooks on each render.
  if (!moves && names.data?.every((list) => list.length === 0)) return null;
  return (
    <SheetPart icon={EffectIcon} title={S.ctEffect}>
      <Loaded
        small
        load={names}
        why={(error) => whyNotSwitched(error, light.name)}
        skeleton={<KsSkeleton height={56} radius={12} />}
      >
        {([effects, palettes]) => (
          <KsFieldRow>
            <Picker label={S.ctEffect} names={effects} chosen={state.fx} onPick={(fx) => onChange({ fx })} />
            <Picker
              label={S.ctPalette}
              names={palettes}
              chosen={state.pal}
              onPick={(pal) => onChange({ pal })}
            />
          </KsFieldRow>
        )}
      </Loaded>
      {moves && (
        <div>
          <LevelSlider label={S.ctSpeed} level={state.sx} onChange={(sx) => onChange({ sx })} />
          <LevelSlider label={S.ctIntensity} level={state.ix} onChange={(ix) => onChange({ ix })} />
        </div>
      )}
    </SheetPart>
  );
};

interface PickerProps {
  label: string;
  names: readonly string[];
  chosen: number | undefined;
  /**
   * The place is the name's index in the list, counted from 0, and it goes out unchanged as fx or
   * pal.
   */
  onPick: (place: number) => void;
}

/**
 * Draws nothing for an empty list, which also keeps the upper bound of the clamp from being -1.
 * With 100 names a chosen 120 is shown as the last one, 99; that changes the display alone and
 * sends nothing. An unknown choice stays undefined, so that the placeholder appears and not the
 * first name.
 */
const Picker = ({ label, names, chosen, onPick }: PickerProps) =>
  names.length > 0 && (
    <KsSelect
      label={label}
      options={names.map((name, value) => ({ value, label: name }))}
      value={chosen === undefined ? undefined : clamp(chosen, 0, names.length - 1)}
      placeholder={S.cpUnknown}
      onChange={onPick}
    />
  );
