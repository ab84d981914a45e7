/*
 * Shows one card per output in a form that outputSettings reads and saves. The mode decides
 * whether a card has a time field: mode 0 has none, mode 1 calls it a delay and any other a jog
 * time. They all edit the same `delay_time`.
 */
import NoneIcon from "~icons/material-symbols/toggle-off-outline";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSelect, CfgSwitch } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgInt } from "../frame/values";
import { DelayField } from "./DelayField";
import { outputSettings } from "./outputSettings";

export function OutputConfigPage() {
  const form = useConfigForm({ of: "outputs", ...outputSettings });
  return (
    <SlotsScaffold
      form={form}
      title={S.docTitle}
      hint={S.docHint}
      none={{ icon: NoneIcon, text: S.docNone }}
      saveLabel={S.docSave}
    >
      {(output) => <OutputCard output={output} />}
    </SlotsScaffold>
  );
}

function OutputCard({ output }: { output: Slot }) {
  // Hiding the time doesn't clear it, so going from mode 1 to 0 and back shows the same one again.
  const mode = cfgInt(output.values["type"]);
  // Numbered from 1, because the select puts "none" before them: place 0 is no group, and place 3
  // is group 3.
  const groups = Array.from({ length: 8 }, (_, at) => S.docGroup(at + 1));
  return (
    <ConfigCard
      of={output}
      badge={`DO${output.number}`}
      title={S.docOutput(output.number)}
      named={10}
      switched={{ otherwise: true }}
    >
      <CfgSelect
        of={output}
        name="type"
        label={S.difMode}
        options={[S.docHoldOn, S.difDelay, S.docJogging]}
      />
      {mode !== 0 && <DelayField output={output} label={mode === 1 ? S.docDelayTime : S.docJogTime} />}
      <CfgSelect of={output} name="group" label={S.docInterlock} options={[S.ctNone, ...groups]} nearest />
      <CfgSwitch of={output} name="reverse" label={S.docInvert} />
    </ConfigCard>
  );
}
