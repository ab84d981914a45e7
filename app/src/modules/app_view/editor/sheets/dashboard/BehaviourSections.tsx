/*
 * Edits the grid and live data settings, each stored under its own key of the design. A default is
 * represented by a missing key, so every control has to show the default when it finds nothing,
 * and pass undefined when the default is chosen. `setter` does the second part for most of them,
 * and `number` builds the numeric fields on top of it.
 */
import type { JsonObject } from "@kestrin/client";
import { KsFieldRow, KsSegmented, KsSelect } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import type { AppEditor } from "../../state/AppEditor";
import { NumberSetting, SwitchSetting } from "../parts/fields";
import { Section } from "../parts/SettingsSheet";
import { setInDesign } from "./setInDesign";

/**
 * A stored number that isn't listed here shows as 12, but stays in the design until people choose
 * another.
 */
const columns = [8, 12, 16, 24];

/** The grid, and how readings are shown. Default values aren't stored. */
export const BehaviourSections = memo(({ editor, design }: { editor: AppEditor; design: JsonObject }) => {
  // Makes the change handler of one key. With `setter("cols", 12)`, choosing 16 stores 16, and
  // choosing 12 passes undefined. The comparison is strict, so `usual` must have the type that the
  // control reports.
  const setter = (key: string, usual: unknown) => (value: unknown) =>
    setInDesign(editor, key, value === usual ? undefined : value);
  // The default is only a placeholder, so an unset field looks empty rather than filled in.
  const number = (key: string, label: string, usual: number) => (
    <NumberSetting
      label={label}
      placeholder={String(usual)}
      value={design[key]}
      onChange={setter(key, usual)}
    />
  );
  // Each switch is read to suit its default: `showGrid` is on unless it is exactly false,
  // `fitHeight` is off unless it is exactly true. A default changed in one place must be changed
  // in both.
  return (
    <>
      <Section title={S.edGrid}>
        <KsFieldRow>
          <KsSelect
            label={S.edColumns}
            options={columns.map((value) => ({ value, label: String(value) }))}
            value={columns.find((cols) => cols === design["cols"]) ?? 12}
            onChange={setter("cols", 12)}
          />
          {number("rowH", S.edRowHeight, 64)}
        </KsFieldRow>
        <SwitchSetting
          title={S.edGridLines}
          value={design["showGrid"] !== false}
          onChanged={setter("showGrid", true)}
        />
      </Section>
      <Section title={S.edLiveData}>
        <KsFieldRow>
          {number("refreshSec", S.edRefresh, 8)}
          {number("rangeHours", S.edChartWindow, 6)}
        </KsFieldRow>
        <SwitchSetting
          title={S.edFill}
          subtitle={S.edFillHint}
          value={design["fitHeight"] === true}
          onChanged={setter("fitHeight", false)}
        />
        <SwitchSetting
          title={S.edCalm}
          subtitle={S.edCalmHint}
          value={design["ambient"] === "calm"}
          onChanged={(on) => setInDesign(editor, "ambient", on ? "calm" : undefined)}
        />
        <KsSegmented
          label={S.edUnit}
          options={[
            { value: "metric", label: S.edMetric },
            { value: "imperial", label: S.edImperial },
          ]}
          value={design["units"] === "imperial" ? "imperial" : "metric"}
          onChange={setter("units", "metric")}
        />
      </Section>
    </>
  );
});
