/*
 * Lets people edit the name, unit, range and threshold or ramp of a device's analog channels. The
 * form reads and writes through `analogSettings`, and the scaffold hands its current values to the
 * render function. There each list is split into slots, whose edits go back through `form.change`
 * into the list they came from.
 */
import NoneIcon from "~icons/material-symbols/equalizer-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgRange } from "../fields/CfgRange";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgNumber, CfgText } from "../fields/fields";
import { slotsOf, within, type Slot } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";
import { analogSettings } from "./analogSettings";

export function AdcDacConfigPage() {
  // `analogSettings` is a constant that keeps no state, so it can be spread anew at each render.
  const form = useConfigForm({ of: "analog", ...analogSettings });
  // The empty notice needs both lists to be empty: with no inputs and two outputs, the outputs are
  // still shown.
  return (
    <ConfigScaffold
      form={form}
      title={S.dhbAnalog}
      hint={S.daxHint}
      none={{ icon: NoneIcon, text: S.daxNone, when: ({ adc, dac }) => adc.length + dac.length === 0 }}
    >
      {({ adc, dac }) => (
        <>
          {slotsOf(adc, within(form.change, "adc")).map((input) => (
            <ConfigCard
              key={input.at}
              of={input}
              badge={`AI${input.number}`}
              color={Ks.palette.teal}
              title={S.daxIn(input.number)}
              named={16}
            >
              <Scale channel={input} />
              <CfgNumber
                of={input}
                name="threshold"
                label={S.daxThreshold}
                unit={cfgStr(input.values["unit"])}
                decimal
              />
            </ConfigCard>
          ))}
          {slotsOf(dac, within(form.change, "dac")).map((output) => (
            <ConfigCard
              key={output.at}
              of={output}
              badge={`AO${output.number}`}
              color={Ks.palette.violet}
              title={S.daxOut(output.number)}
              named={16}
            >
              <Scale channel={output} />
              <CfgNumber of={output} name="ramp_ms" min={0} label={S.daxRamp} />
            </ConfigCard>
          ))}
        </>
      )}
    </ConfigScaffold>
  );
}

/**
 * Shared by inputs and outputs, because both keep their scale under the same keys. `withScale`
 * converts exactly "unit", "min" and "max" on writing, so a key renamed here must be renamed there
 * too. The threshold's unit is read from the same "unit" value.
 */
const Scale = ({ channel }: { channel: Slot }) => (
  <>
    <CfgText
      of={channel}
      name="unit"
      label={S.dseUnit}
      placeholder={S.dadUnitHint}
      maxLength={6}
      size={6}
      autoCapitalize="none"
    />
    <CfgRange of={channel} label={S.daxRange} from="min" to="max" between={S.daxTo} />
  </>
);
