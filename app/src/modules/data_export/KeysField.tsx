/*
 * Offers a device's keys as chips, with a button that selects or clears them all. It keeps no
 * state: the selection comes from the parent, and each change goes back through `onChange`.
 */
import { KsButton, KsFilterChips, KsNote, KsSectionHeader, KsSkeleton } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";

interface Props {
  /** None without a device. */
  keys: Load<readonly string[]> | undefined;
  /** In the order of the file's columns: a key that is chosen again goes to the end. */
  selected: readonly string[];
  /**
   * Gets the whole new selection, not just the key that changed.
   */
  onChange: (selected: readonly string[]) => void;
}

export function KeysField({ keys, selected, onChange }: Props) {
  const all = keys?.data ?? [];
  // Comparing lengths is enough as long as the selection holds only keys of this list, each once.
  // With no keys both are 0, but then the button is hidden.
  const isAll = selected.length === all.length;
  return (
    <div>
      <KsSectionHeader
        title={S.dxeKeys}
        trailing={
          all.length > 0 && (
            <KsButton look="text" onClick={() => onChange(isAll ? [] : all)}>
              {isAll ? S.dxeClearKeys : S.dxeSelectAll}
            </KsButton>
          )
        }
      />
      {keys ? (
        <Loaded
          small
          load={keys}
          failedTitle={S.dxeKeysFailed}
          skeleton={<KsSkeleton height={80} />}
          empty={<KsNote text={S.dxeNoKeys} />}
        >
          {() => (
            <KsFilterChips
              wrap
              label={S.dxeKeys}
              options={all.map((key) => ({ value: key, label: key }))}
              value={selected}
              onChange={onChange}
            />
          )}
        </Loaded>
      ) : (
        <KsNote text={S.scChooseDevice} />
      )}
    </div>
  );
}
