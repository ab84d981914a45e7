import { useState } from "react";
import { S } from "@/generated/S";
import { dateText, isoDay } from "@/utils/format";
import { KsDateField, type DateRule } from "./KsDateField";
import { KsFieldRow } from "./KsForm";

/** Without times, `to` is the first moment of the last day. */
export interface DateRange {
  readonly from: Date;
  readonly to: Date;
}

interface Props extends DateRule {
  value: DateRange;
  /** Only ever a range in order. One that ends before it starts is marked, and keeps its form from being sent. */
  onChange: (range: DateRange) => void;
  fromLabel?: string;
  toLabel?: string;
}

export function KsRangeField({ value, onChange, fromLabel = S.avFrom, toLabel = S.avTo, ...rule }: Props) {
  // People change a range one end at a time, so it may be reversed in between.
  const [turned, setTurned] = useState<{ range: DateRange; instead: string }>();
  const given = `${Number(value.from)} ${Number(value.to)}`;
  const wrong = turned?.instead === given ? turned.range : undefined;
  const { from, to } = wrong ?? value;

  const change = (range: DateRange) => {
    const inOrder = rule.withTime ? range.from < range.to : isoDay(range.from) <= isoDay(range.to);
    setTurned(inOrder ? undefined : { range, instead: given });
    if (inOrder) onChange(range);
  };
  return (
    <KsFieldRow least={rule.withTime ? 15 : 9.5}>
      <KsDateField {...rule} label={fromLabel} value={from} onChange={(day) => change({ from: day, to })} />
      <KsDateField
        {...rule}
        label={toLabel}
        value={to}
        problem={wrong && (rule.withTime ? S.dxeOrder : S.fieldNotBefore(dateText(from, "date")))}
        onChange={(day) => change({ from, to: day })}
      />
    </KsFieldRow>
  );
}
