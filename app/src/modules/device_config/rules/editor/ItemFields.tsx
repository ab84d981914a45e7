import type { JsonObject } from "@kestrin/client";
import { KsWeekdayField, QuietFields } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgNumber, CfgSelect } from "../../fields/fields";
import { cfgInt } from "../../frame/values";
import type { ItemKind } from "../kinds/ItemKind";
import { shownFields } from "../ruleWording";
import type { Sources } from "../sources";
import { daysOf, withDays } from "../week";
import { ChannelField } from "./ChannelField";

interface Props {
  kind: ItemKind;
  values: JsonObject;
  sources: Sources;
  onSet: (changed: JsonObject) => void;
}

export function ItemFields({ kind, values, sources, onSet }: Props) {
  const week = cfgInt(values["week"]);
  return (
    <QuietFields value>
      {kind.channels && (
        <ChannelField
          channels={kind.channels}
          sources={sources}
          index={cfgInt(values["index"])}
          onChange={(index) => onSet({ index })}
        />
      )}
      {kind.isSchedule && (
        <KsWeekdayField
          label={S.edDays}
          value={daysOf(week)}
          onChange={(days) => onSet({ week: withDays(week, days) })}
        />
      )}
      {shownFields(kind, values).map(({ key, label, options, decimal = false }) => {
        // An emptied field counts as 0.
        const of = { values, set: (changed: JsonObject) => onSet({ [key]: changed[key] || 0 }) };
        return options ? (
          <CfgSelect key={key} of={of} name={key} label={label} options={options} />
        ) : (
          <CfgNumber key={key} of={of} name={key} label={label} decimal={decimal} otherwise={0} />
        );
      })}
    </QuietFields>
  );
}
