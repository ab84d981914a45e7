/*
 * Draws the fields of an open item as its kind describes them: the channel, the weekdays, then the
 * values that shownFields lets through. A change is reported as an object with just the changed
 * keys, which the owner merges into the item, so nothing is stored here.
 */
import type { JsonObject } from "@kestrin/client";
import { KsWeekdayField, QuietFields } from "@/config/themes";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { useSteady } from "@/utils/useSteady";
import { CfgNumber, CfgSelect } from "../../fields/fields";
import { cfgInt } from "../../frame/values";
import type { ItemField, ItemKind } from "../kinds/ItemKind";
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
  // ItemCard passes a new onSet at each render. The memoized fields below need a function that
  // stays the same, or they would all draw again with every key typed.
  const set = useSteady(onSet);
  const setChannel = useSteady((index: number) => onSet({ index }));
  const week = cfgInt(values["week"]);
  return (
    <QuietFields value>
      {kind.channels && (
        <ChannelField
          channels={kind.channels}
          sources={sources}
          index={cfgInt(values["index"])}
          onChange={setChannel}
        />
      )}
      {kind.isSchedule && (
        <KsWeekdayField
          label={S.edDays}
          value={daysOf(week)}
          onChange={(days) => onSet({ week: withDays(week, days) })}
        />
      )}
      {shownFields(kind, values).map(({ key, ...field }) => (
        <ValueField key={key} {...field} name={key} value={values[key]} onSet={set} />
      ))}
    </QuietFields>
  );
}

interface ValueProps extends Omit<ItemField, "key">, Pick<Props, "onSet"> {
  name: string;
  value: unknown;
}

/**
 * Gets its own value and not all of the item's, so a change in one field leaves the others alone.
 */
const ValueField = memo(function ValueField({
  name,
  label,
  options,
  decimal = false,
  value,
  onSet,
}: ValueProps) {
  // The Cfg fields work on an object of values with a setter, so this makes one with a single key.
  // For the name "value" at 40 it holds { value: 40 }, and typing 55 calls onSet with { value: 55
  // }.
  const of = {
    values: { [name]: value },
    // An emptied field counts as 0.
    set: (changed: JsonObject) => onSet({ [name]: changed[name] || 0 }),
  };
  return options ? (
    <CfgSelect of={of} name={name} label={label} options={options} />
  ) : (
    <CfgNumber of={of} name={name} label={label} decimal={decimal} otherwise={0} />
  );
});
