import type { ReactNode } from "react";
import { byDay, dayText } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { KsSectionHeader } from "../surfaces/KsSectionHeader";
import { KsStack } from "../surfaces/KsStack";

/** "Today", "Yesterday" or the date, above what happened on that day. */
export const KsDayHeading = ({ day }: { day: Date | number }) => (
  <KsSectionHeader title={dayText(day, useNow())} />
);

interface Props<Item> {
  items: readonly Item[];
  timeOf: (item: Item) => Date | number;
  /** Draws the items of one day. */
  children: (items: Item[]) => ReactNode;
}

/** Items in the order given, under a heading for each day. */
export const KsDays = <Item,>({ items, timeOf, children }: Props<Item>) => (
  <KsStack gap={14}>
    {byDay(items, timeOf).map(({ day, items }) => (
      <div key={day}>
        <KsDayHeading day={day} />
        {children(items)}
      </div>
    ))}
  </KsStack>
);
