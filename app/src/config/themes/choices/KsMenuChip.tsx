import { KsChip } from "../actions/KsChip";
import { KsMenu } from "../overlay/KsMenu";
import type { Choice } from "./Choice";

interface Props<Value> {
  options: readonly Choice<Value>[];
  value: Value | undefined;
  /** Undefined for `any`. */
  onChange: (value: Value | undefined) => void;
  /** The first entry of a filter, which takes it away: "Every site". With any other chosen, the chip lights up. */
  any?: string;
}

/** A filter or a sort order as one chip: it names what is chosen, and opens a menu of the rest. */
export const KsMenuChip = <Value extends string | number>({
  options,
  value,
  onChange,
  any,
}: Props<Value>) => {
  const chosen = options.find((option) => option.value === value);
  const items = [
    any !== undefined && { label: any, checked: !chosen, onSelect: () => onChange(undefined) },
    ...options.map((option) => ({
      label: option.label,
      checked: option === chosen,
      onSelect: () => onChange(option.value),
    })),
  ];
  return (
    <KsMenu items={items}>
      {({ onClick }) => (
        <KsChip
          expands
          selected={any !== undefined && chosen !== undefined}
          color={chosen?.color}
          onTap={onClick}
        >
          {chosen?.label ?? any}
        </KsChip>
      )}
    </KsMenu>
  );
};
